using Engine.Interface;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>Closes when the player clicks anywhere. Nobody opens it yet.</summary>
public sealed class LoseScreen : BaseScreen, IPointerClick
{
    public LoseScreen() => TakesRays = true;

    public void OnPointerClick(PointerEvent pointer) => Close();
}
