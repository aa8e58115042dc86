using DataStorage;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>
/// Gives a canvas the camera of the game scene, to draw it among the scene's objects. The game doesn't use it yet, and the engine still
/// draws every canvas over the window.
/// </summary>
public sealed class SceneCameraLinker(Canvas canvas) : Component
{
    public CanvasMode RenderMode { get; init; } = CanvasMode.BeforeCamera;
    [SortingLayer] public int SortingLayer { get; init; }
    public int PlaneDistance { get; init; } = 20;

    protected override void OnStarted()
    {
        canvas.Mode = RenderMode;
        canvas.Camera = Data.Scene.MainCamera;
        canvas.SortingOrder = 0;
        canvas.SortingLayer = SortingLayer;
        canvas.PlaneDistance = PlaneDistance;
    }
}
