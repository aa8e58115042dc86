using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Coins that fly to the player's counter, which counts while they land. It plays by itself when a purchase has brought some.
/// It belongs in front of everything that they fly over.
/// </summary>
public sealed class UIParticlesFlyElement : UiComponent
{
    const int CoinsOfPurchase = 10;
    const float CoinSize = 116, CoinStepSeconds = 0.04f, PulseScale = 1.1f, PulseSeconds = 0.05f;

    static readonly Motion CoinMotion = Motion.Of("coinFlight");

    readonly CoinsCounterComponent _counter;
    readonly Transform _targetAnimation;
    readonly Flight _particles;
    readonly FlyingBarbs _finishFX = new();
    int _totalParticlesCount, _particlesLeft;
    Action<int, int, float>? _onAttractedParticle;

    public UIParticlesFlyElement(CoinsCounterComponent counter)
    {
        _counter = counter;
        _targetAnimation = counter.Target.Transform;
        _particles = new()
        {
            Place = Place.Centre(0, 0),
            Picture = Pictures.Icon("coin"),
            Target = counter.Target,
            Size = new(CoinSize),
            Seconds = CoinMotion.Seconds,
            Ease = CoinMotion.Curve,
            Step = CoinStepSeconds,
        };
        _particles.Arrived += OnParticleAttracted;
        Add(_particles, _finishFX);
    }

    /// <summary>Where those of a purchase come from; the middle of the window if it isn't given.</summary>
    public UiComponent? Source { get; set; }

    public void OnCoinsEffectRequested()
    {
        // The store may lie over another screen with a counter.
        if (App.Current.World.FindAll<UIParticlesFlyElement>()[^1] == this)
            FlyGain();
    }

    /// <summary>Lets what came in last fly from there after some seconds. It is counted when it lands.</summary>
    public async Task FlyGainLater(UiComponent source, float delay)
    {
        Source = source;
        _counter.ShowGain(0);
        if (!await Wait.RealSeconds(delay, DisableToken).Quietly())
            FlyGain();
    }

    /// <summary>Lets some fly from a point of the window, and waits until they have landed.</summary>
    /// <param name="onAttractedParticle">Hears of each that lands: how many are left, of how many, and their share.</param>
    public async Task FlyAsync(int count, Vector2 launchPoint, Action<int, int, float>? onAttractedParticle)
    {
        if (_particlesLeft > 0)
        {
            Log.Warning($"UIParticlesFlyElement({Name}): Attempting to launch new particles! wait for the previous ones to finish");
            return;
        }
        _onAttractedParticle = onAttractedParticle;
        _particles.Transform.Position = new(launchPoint, 0);
        _particles.Emit(count);
        // The last one lands into what the others have begun.
        _totalParticlesCount = _particlesLeft = count - 1;
        if (await Wait.While(() => _particlesLeft > 0, DisableToken).Quietly())
            return;
        _finishFX.Transform.Position = _targetAnimation.Position;
        _finishFX.Play();
    }

    public void OnParticleAttracted()
    {
        _particlesLeft--;
        _onAttractedParticle?.Invoke(_particlesLeft, _totalParticlesCount, (float)_particlesLeft / _totalParticlesCount);
        PlayTargetAnimation();
        ServiceLocator.AudioService.Play("OnAddedCoin").Forget();
    }

    protected override void OnEnabled() => ServiceLocator.PurchaseEffectsHandler.CoinsEffectRequested += OnCoinsEffectRequested;

    // Nothing lands any more, and the next ones must not wait for that.
    protected override void OnDisabled()
    {
        ServiceLocator.PurchaseEffectsHandler.CoinsEffectRequested -= OnCoinsEffectRequested;
        if (_particlesLeft > 0)
            _counter.ShowGain(1);
        _particlesLeft = 0;
    }

    void FlyGain()
    {
        if (_particlesLeft <= 0)
            _counter.ShowGain(0);
        FlyAsync(CoinsOfPurchase, Source?.Rect.Middle ?? Display.Size / 2, (_, _, shareLeft) => _counter.ShowGain(1 - shareLeft)).Forget();
    }

    void PlayTargetAnimation() => new TweenSequence()
        .Append(_targetAnimation.TweenScale(PulseScale, PulseSeconds).Ease(Ease.OutCubic))
        .Append(_targetAnimation.TweenScale(1, PulseSeconds).Ease(Ease.OutCubic))
        .Real().LinkTo(_counter);
}
