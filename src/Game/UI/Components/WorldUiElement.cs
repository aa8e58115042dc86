using Engine;
using Engine.Interface;
using Kesh.EngineExtensions;
using Kesh.Services.Ui;
using Tools.Common;

namespace UI.Components;

/// <summary>
/// Makes an interface in the game scene as large as the screen. Meant for panels of <see cref="UiService.ShowWorld"/>; the game doesn't
/// use it yet.
/// </summary>
public sealed class WorldUiElement : UiComponent
{
    /// <summary>How many times smaller than the screen the interface is.</summary>
    public float CanvasUnitsInWorldUnit { get; init; } = 1;

    protected override void OnStarted()
    {
        FitScreen();
        Display.Resized += FitScreen;
        Rect.LocalScale = new(1 / CanvasUnitsInWorldUnit);
        Rect.SetLayer(Layer.Ui);
    }

    protected override void OnDestroyed() => Display.Resized -= FitScreen;

    void FitScreen() => Rect.Size = Display.Size / Canvas.PixelsPerUnit;
}
