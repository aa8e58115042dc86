using DataStorage;
using Engine;
using Engine.Drawing;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Infrastructure;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>Finishes when the player zooms, or when they play on without zooming.</summary>
public sealed class OnZoomChangeDetectedEventProvider : FinishEventProvider
{
    /// <summary>The delay after the camera's opening movement until zooming counts, in seconds.</summary>
    const float DelaySeconds = 0.5f;

    ShowLevelController? _showLevelController;
    IRiruvuLevelController? _riruvuLevelController;
    ZoomControl? _zoomController;
    float _initialZoom;
    int _countClicks;
    bool _isOver;

    /// <summary>The change of the camera's zoom that counts as zooming.</summary>
    public float ZoomThreshold { get; init; } = 0.3f;

    static GameplayCoreData Core => Data.Gameplay.Core;

    protected override void OnStarted()
    {
        _riruvuLevelController = GlobalServiceContainer.Get<IRiruvuLevelController>();
        _zoomController = App.Current.World.Find<ZoomControl>();
        _showLevelController = App.Current.World.Find<ShowLevelController>();
        _showLevelController?.OnAnimationFinished += OnAnimationFinished;
    }

    protected override void OnDestroyed() => EndSubscriptions();

    void OnAnimationFinished()
    {
        _showLevelController!.OnAnimationFinished -= OnAnimationFinished;
        Core.Win += Close;
        Core.LoseNoMoreMoves += Close;
        _riruvuLevelController?.OnStepsChanged += OnStepsChanged;
        WatchZoom().Forget();
    }

    async Task WatchZoom()
    {
        await Wait.RealSeconds(DelaySeconds, DestroyToken);
        if (_isOver || _zoomController.IsGone())
            return;
        _initialZoom = _zoomController.Zoom;
        _zoomController.Zoomed += OnZoomed;
    }

    void OnStepsChanged(bool withAnimation)
    {
        if (++_countClicks == Data.Configs.Start.CountClicksCloseTutor)
            Close();
    }

    void OnZoomed(float zoom)
    {
        // The shape of the window changes the zoom too. Players do it with two fingers, or with the wheel, which counts as two.
        if (_zoomController!.Fingers < 2)
            _initialZoom = zoom;
        else if (MathF.Abs(zoom - _initialZoom) > ZoomThreshold)
            Close();
    }

    void Close()
    {
        EndSubscriptions();
        InvokeOnFinished();
    }

    void EndSubscriptions()
    {
        _isOver = true;
        Core.Win -= Close;
        Core.LoseNoMoreMoves -= Close;
        _showLevelController?.OnAnimationFinished -= OnAnimationFinished;
        _riruvuLevelController?.OnStepsChanged -= OnStepsChanged;
        _zoomController?.Zoomed -= OnZoomed;
    }
}
