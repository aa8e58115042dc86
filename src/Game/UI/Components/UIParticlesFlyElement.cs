using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Coins that fly to the player's counter, which counts up as they land. They also fly after a purchase of coins. The element
/// must be in front of everything that they fly over.
/// </summary>
public sealed class UIParticlesFlyElement : UiComponent
{
    const int CoinsOfPurchase = 10;
    const float CoinSize = 116, CoinStepSeconds = 0.04f, PulseScale = 1.1f, PulseSeconds = 0.05f;

    static readonly Motion CoinMotion = Motion.Of("coinFlight");

    readonly CoinsCounterComponent _counter;

    /// <summary>The icon of the counter, which pulses whenever a coin arrives.</summary>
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

    /// <summary>The element from which the coins of a purchase start; null for the middle of the window.</summary>
    public UiComponent? Source { get; set; }

    public void OnCoinsEffectRequested()
    {
        // Another screen with a counter may be open below the store: only the topmost one shows the coins.
        if (App.Current.World.FindAll<UIParticlesFlyElement>()[^1] == this)
            FlyGain();
    }

    /// <summary>
    /// Lets the gold that was gained last fly from the source after a delay in seconds. The counter leaves it out until it lands.
    /// </summary>
    public async Task FlyGainLater(UiComponent source, float delay)
    {
        Source = source;
        _counter.ShowGain(0);
        var isCancelled = await Wait.RealSeconds(delay, DisableToken).Quietly();
        if (!isCancelled)
            FlyGain();
    }

    /// <summary>Lets coins fly from a point of the window, and waits until they have landed.</summary>
    /// <param name="onAttractedParticle">
    /// Called for each coin that lands, with the number of coins left, their total, and the share that is left. The last coin isn't
    /// counted: when it lands, -1 coins are left.
    /// </param>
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
        // The last coin isn't waited for: it lands during the final effect.
        _totalParticlesCount = _particlesLeft = count - 1;
        var isCancelled = await Wait.While(() => _particlesLeft > 0, DisableToken).Quietly();
        if (isCancelled)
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

    // Coins in flight are lost when the element is disabled, and must not block the next ones.
    protected override void OnDisabled()
    {
        ServiceLocator.PurchaseEffectsHandler.CoinsEffectRequested -= OnCoinsEffectRequested;
        if (_particlesLeft > 0)
            _counter.ShowGain(1);
        _particlesLeft = 0;
    }

    void FlyGain()
    {
        // Coins that are still flying bring the new gain, too.
        if (_particlesLeft <= 0)
            _counter.ShowGain(0);
        // When the last coin lands, the share left is negative. ShowGain limits the gain to the whole.
        FlyAsync(CoinsOfPurchase, Source?.Rect.Middle ?? Display.Size / 2, (_, _, shareLeft) => _counter.ShowGain(1 - shareLeft)).Forget();
    }

    void PlayTargetAnimation() => new TweenSequence()
        .Append(_targetAnimation.TweenScale(PulseScale, PulseSeconds).Ease(Ease.OutCubic))
        .Append(_targetAnimation.TweenScale(1, PulseSeconds).Ease(Ease.OutCubic))
        .Real().LinkTo(_counter);
}
