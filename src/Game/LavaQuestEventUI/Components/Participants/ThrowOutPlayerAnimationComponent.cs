using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.EngineExtensions;
using Look;
using Services;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI.Components;

/// <summary>Animates a bird that misses its step: it sinks into the lava until only feathers are left.</summary>
public sealed class ThrowOutPlayerAnimationComponent : UiComponent
{
    const string SinkSound = "LavaSink";

    /// <summary>The rotation of the sinking bird to either side, in degrees.</summary>
    const float Tilt = 15;

    /// <summary>How deep the bird is in the lava when it lands, in canvas units.</summary>
    const float Draught = 8;

    const float FeatherSize = 58, MinRise = 20, MaxRise = 90, FeatherSpread = 70, FeatherSwing = 16, SwaySeconds = 1.2f;

    /// <summary>
    /// The share of <see cref="YOutDuration"/> for which <see cref="PlayDrownAnimationAsync"/> waits after the splash.
    /// </summary>
    const float WatchedShare = 0.5f;

    readonly UiComponent _viewHolder = new Area();

    /// <summary>Hides the part of the bird that is below the surface of the lava.</summary>
    readonly Mask _lavaLine;

    readonly DrownPlayerViewComponent _drownPlayer;
    readonly FlyingBarbs _sparks = new();
    CancellationTokenSource _cts = new();
    SceneObject? _defaultParent;
    PlayerViewComponent? _instance;

    public ThrowOutPlayerAnimationComponent() => Add(
        _drownPlayer = new()
        {
            ShowOnStart = false,
            With = [new CanvasGroup()],
            Animation = new FadeShowHideAnimationDefault(),
            Children = [new LavaRings { Place = Place.Fill(bottom: Draught) }],
        },
        _lavaLine = new() { Place = Place.Fill(left: -200, top: -400, right: -200, bottom: Draught), Children = [_viewHolder] },
        _sparks);

    /// <summary>Raised when the last ripple has disappeared.</summary>
    public event Action? OnFinished;

    // In seconds, except for the delay before the splash, which is a share of the time in which the bird sinks.
    public float YOutDuration { get; init; } = 0.9f;
    public float DelayBeforeStartDrownAnimation { get; init; }
    public float FloatingDuration { get; init; } = 1.5f;

    /// <summary>The component to which the feathers are added.</summary>
    public required UiComponent FeathersParent { get; init; }

    /// <summary>Moves the view of a bird into this object, which takes its place on the road. The bird tilts as it jumps.</summary>
    public void SetupInstance(PlayerViewComponent instance)
    {
        _instance = instance;
        _lavaLine.Enabled = false;
        (_viewHolder.Rect.AnchoredPosition, _viewHolder.Transform.LocalRotation) = (Vector2.Zero, Quaternion.Identity);
        if (_drownPlayer.IsShown)
            _drownPlayer.HideAsync(immediately: true).Forget();
        if (instance.PlayerViewData is { } data)
            _drownPlayer.SetupPlayer(data);
        Rect.SetIdenticalTransformParameters(instance.Rect);
        _defaultParent = instance.Object.Parent;
        instance.Object.SetParent(_viewHolder.Object);
        var tilt = Chance.Range(0, 2) == 0 ? Tilt : -Tilt;
        _viewHolder.Transform.TweenLocalRotation(Maths.FromEuler(new(0, 0, tilt)), YOutDuration).LinkTo(this, LinkKind.EndWhenDisabled);
        _cts.Cancel();
        _cts = new();
    }

    /// <summary>
    /// Lets the bird sink into the lava. Returns true while the ripples are still visible, or false if it was cancelled.
    /// </summary>
    public async Task<bool> PlayDrownAnimationAsync(CancellationToken cancellationToken)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, _cts.Token, DisableToken);
        Sink();
        var isCancelled = await Wait.Seconds(YOutDuration * DelayBeforeStartDrownAnimation, end.Token).Quietly();
        if (isCancelled)
            return false;
        Splash();
        await _drownPlayer.ShowAsync(immediately: false, end.Token);
        await Wait.Seconds(YOutDuration * WatchedShare, end.Token).Quietly();
        if (end.IsCancellationRequested)
            return false;
        FloatAsync().Forget();
        return true;
    }

    /// <summary>Cancels the animations, and returns the view of the bird to its former parent.</summary>
    public void ReleaseInstance()
    {
        CancelAnimations();
        if (_drownPlayer.IsShown)
            _drownPlayer.HideAsync(immediately: true).Forget();
        if (_instance != null && !_instance.IsGone())
            _instance.Object.SetParent(_defaultParent);
        _instance = null;
    }

    public void CancelAnimations()
    {
        _cts.Cancel();
        Tween.EndAll(_viewHolder.Transform);
    }

    protected override void OnDisabled() => CancelAnimations();

    void Sink()
    {
        _lavaLine.Enabled = true;
        // The bird sinks by more than its height, so that no part of it stays visible.
        _viewHolder.Rect.TweenAnchoredPosition(new(0, -1.2f * Rect.Height), YOutDuration).Ease(Ease.InQuad).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    async Task FloatAsync()
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(_cts.Token, DisableToken);
        var isCancelled = await Wait.Seconds(FloatingDuration, end.Token).Quietly();
        if (isCancelled)
            return;
        await _drownPlayer.HideAsync(immediately: false, end.Token);
        if (!end.IsCancellationRequested)
            OnFinished?.Invoke();
    }

    void Splash()
    {
        _sparks.Play();
        ServiceLocator.AudioService.Play(SinkSound).Forget();
        DropFeather(side: -1);
        DropFeather(side: 1);
    }

    /// <summary>Adds a feather that rises, sways a little and then stays where it is.</summary>
    /// <param name="side">The side to which the feather flies: -1 for left, 1 for right.</param>
    void DropFeather(int side)
    {
        var feather = new Icon("feather") { Place = Place.Bottom(0, FeatherSize, FeatherSize) };
        FeathersParent.Add(feather);
        var transform = feather.Transform;
        transform.Position = Transform.Position;
        var start = transform.LocalPosition;
        var (rise, turn) = (Chance.Range(MinRise, MaxRise), Chance.Range(-30f, 30f));
        Tween.Float(0, 1, SwaySeconds, share =>
        {
            var away = ((Easing)Ease.OutCubic).At(share);
            var swing = FeatherSwing * MathF.Sin(share * 2 * MathF.Tau) * (1 - share);
            transform.LocalPosition = start + new Vector3(side * FeatherSpread * away + swing, rise * away, 0);
            transform.LocalEuler = new(0, 0, turn + swing);
        }).Ease(Ease.Linear).LinkTo(feather);
    }
}
