using Engine.Interface;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen that the player closes by a click anywhere.</summary>
public sealed class LoseScreen : BaseScreen, IPointerClick
{
    public LoseScreen() => TakesRays = true;

    public void OnPointerClick(PointerEvent pointer) => Close();
}
