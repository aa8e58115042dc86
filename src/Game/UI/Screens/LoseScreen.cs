using Engine.Interface;
using Kesh.Services.Ui;
using UI.Components.LoseLevel;

namespace UI.Screens;

/// <summary>
/// A screen that closes when the player clicks anywhere. The game itself doesn't use it: after a loss, it shows a
/// <see cref="LoseLevelScreenBase"/>.
/// </summary>
public sealed class LoseScreen : BaseScreen, IPointerClick
{
    public LoseScreen() => TakesRays = true;

    public void OnPointerClick(PointerEvent pointer) => Close();
}
