using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Level.Revedo.View;
using Infrastructure;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>The magnet that arrows fly to. It is active only while it works.</summary>
public sealed partial class MagnetBoosterView : UiComponent
{
    const float CameraSeconds = 0.3f;
    const float ShakeSeconds = 0.5f;

    /// <summary>The amplitude of the magnet's shake, in canvas units.</summary>
    const float ShakeStrength = 14;

    Camera? _camera;
    (IArrowView View, Vector3 Start)[] _arrowViews = [];
    Completion? _endAnimationSource;

    /// <summary>The time since the first arrow started, set by the animation.</summary>
    float _pullingSeconds;

    /// <summary>Allows the views of arrows that the magnet has removed to leave the board.</summary>
    public static void AllowDestroyViews(IEnumerable<IArrowView> riruvu)
    {
        foreach (var view in riruvu)
            view.AllowAutoDestroy = true;
    }

    /// <summary>
    /// Pulls these arrows to the magnet. The task completes when the animation has ended or the magnet is disabled.
    /// </summary>
    public Task Show(IArrowView[] riruvu)
    {
        _camera = Data.Scene.MainCamera;
        if (_camera.IsGone())
        {
            Log.Error("MagnetBoosterView camera is NULL!");
            return Task.CompletedTask;
        }
        _arrowViews = [.. riruvu.Select(static view => (view, view.Center))];
        var middle = _arrowViews.Aggregate(Vector3.Zero, static (sum, arrow) => sum + arrow.Start) / _arrowViews.Length;
        _camera.Object.FindAbove<LevelZoomController>()?.LookAt(middle, CameraSeconds);

        _endAnimationSource = new();
        _pullingSeconds = 0;
        _magnetGlowObject.Active = Data.Configs.Boosters.UseNewVisual;
        Active = true;
        _animator.Play(ActionState);
        return _endAnimationSource.Task;
    }

    /// <summary>Puts the magnet behind the boosters' panel, from where it rises.</summary>
    protected override void OnCreated() => Object.MoveToBack();

    protected override void OnLateFrame() => AttractRiruvu();

    protected override void OnDisabled()
    {
        _endAnimationSource?.TrySetResult();
        _endAnimationSource = null;
    }

    void AttractRiruvu()
    {
        var destination = _camera!.WindowToWorld(_uiAttractionPoint.Position with { Z = 0 });
        for (var i = 0; i < _arrowViews.Length; i++)
        {
            var (view, start) = _arrowViews[i];
            var delay = Math.Min(i, MaxArrivals - 1) * StepSeconds;
            var share = ((Easing)Ease.InCubic).At(Math.Clamp((_pullingSeconds - delay) / FlightSeconds, 0, 1));
            view.SceneObject.Transform.LocalScale = new(1 - share);
            view.Move(Vector3.Lerp(start, destination, share));
        }
    }

    void OnAnimationEnded() => Active = false;

    /// <summary>Lets the views of the pulled arrows destroy themselves. Called when the last one has arrived.</summary>
    void DestroyRiruvu() => AllowDestroyViews(_arrowViews.Select(static arrow => arrow.View));

    void ShakeElement() => _shakeTarget.ShakePosition(ShakeSeconds, new(ShakeStrength, ShakeStrength, 0)).LinkTo(this);

    /// <summary>Plays the sound of an arrow that arrives at the magnet.</summary>
    void PlayArrivalSound(int index)
    {
        if (index < _arrowViews.Length)
            ServiceLocator.AudioService.Play("MagnetPluck", index).Forget();
    }
}

/// <summary>Raises <see cref="Ended"/> when the magnet's animation is over.</summary>
public sealed class MagnetViewAnimation : StateBehaviour
{
    public event Action? Ended;

    protected override void OnLeft() => Ended?.Invoke();
}
