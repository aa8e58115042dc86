using Engine.Interface;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen that closes when the player clicks anywhere.</summary>
public sealed class LoseScreen : BaseScreen, IPointerClick
{
    public LoseScreen() => TakesRays = true;

    public void OnPointerClick(PointerEvent pointer) => Close();
}
