using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo;
using Infrastructure;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>
/// Finishes when the player drags the board, or when they needn't: they have made a move, or see the whole board.
/// </summary>
public sealed class OnDragDetectedEventProvider : FinishEventProvider
{
    PanControl? _dragCamera;
    IRiruvuLevelController? _riruvuLevelController;

    protected override void OnStarted()
    {
        _dragCamera = App.Current.World.Find<PanControl>();
        _riruvuLevelController = GlobalServiceContainer.Get<IRiruvuLevelController>();
        _riruvuLevelController?.OnStepsChanged += OnStepsChanged;
    }

    protected override void OnDestroyed() => _riruvuLevelController?.OnStepsChanged -= OnStepsChanged;

    protected override void OnFrame()
    {
        if (_dragCamera is { IsDragging: true } || GlobalServiceContainer.Get<BrannockGameLevel>() is { IsWholeInSight: true })
            InvokeOnFinished();
    }

    void OnStepsChanged(bool withAnimation) => InvokeOnFinished();
}
