using Engine;
using Engine.Interface;
using Kesh.EngineExtensions;
using Tools.Common;

namespace UI.Components;

/// <summary>Makes an interface in the game scene as large as the screen. The game doesn't use it yet.</summary>
public sealed class WorldUiElement : UiComponent
{
    public float CanvasUnitsInWorldUnit { get; init; } = 1;

    protected override void OnStarted()
    {
        Rect.Size = Display.Size;
        Rect.LocalScale = new(1 / CanvasUnitsInWorldUnit);
        Rect.SetLayer(Layer.Ui);
    }
}
