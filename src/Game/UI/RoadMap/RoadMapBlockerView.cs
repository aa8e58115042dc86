using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>The gate between two stages, with the stars that the player has and those that open it.</summary>
public sealed partial class RoadMapBlockerView : UiComponent
{
    /// <summary>How far the counter rises when the gate opens.</summary>
    const float OffsetPositionMove = 150;

    const int FlyingStars = 6;
    const float StarSize = 84, StarStepSeconds = 0.07f;

    static readonly Motion StarMotion = Motion.Of("coinFlight");

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    public void UpdatePriceInBlocker(int current, int price)
    {
        _priceText.Text = $"{current}/{price}";
        _gate.FillAmount = (float)current / price;
        _gate.Shines = current > price;
        // Stars that are enough are ticked off, though there may be levels to win yet.
        SetPriceBackground(completed: current >= price);
    }

    public void SetPriceBackground(bool completed) =>
        (_progressBackObject.Active, _completedBackObject.Active) = (!completed, completed);

    public void SetMaterialText(ThemeColor ink) => _priceText.Ink = ink;

    /// <summary>What the gate costs flies there.</summary>
    /// <param name="from">Where the player's stars are counted.</param>
    public async Task TakeStars(UiComponent from)
    {
        var left = FlyingStars;
        var flight = new Flight
        {
            Place = Place.Centre(0, 0),
            Picture = Pictures.Icon("star"),
            Target = _gate.Star,
            Size = new(StarSize),
            Seconds = StarMotion.Seconds,
            Ease = StarMotion.Curve,
            Step = StarStepSeconds,
        };
        flight.Arrived += () =>
        {
            left--;
            ServiceLocator.AudioService.Play("Star").Forget();
        };
        ServiceLocator.UI.Canvas.Add(flight);
        flight.Transform.Position = from.Transform.Position;
        flight.Emit(FlyingStars);
        await Wait.While(() => left > 0, DisableToken).Quietly();
        flight.Object.Destroy();
    }

    /// <summary>The star is spent.</summary>
    /// <param name="delay">In seconds.</param>
    public async Task HideStar(float delay) =>
        await _star.TweenScale(0, Settings.TimeHideStar).Delay(delay).Ease(Settings.CurveHideStar).LinkTo(this).OnComplete(CreateEffectStar);

    /// <summary>Its halves leave the screen, and the counter goes up.</summary>
    /// <inheritdoc cref="HideStar"/>
    public async Task HideGate(float delay)
    {
        var time = Settings.TimeMoveGate;
        var gate = _gate.Rect;
        var open = gate.Size with { X = gate.Width + Display.Width / Canvas.PixelsPerUnit };
        var counter = _counterCanvasGroup.Rect;
        await new TweenSequence()
            .Insert(0, gate.TweenSize(open, time).Ease(Settings.CurveMoveGate))
            .Insert(0.25f * time, _counterCanvasGroup.TweenAlpha(0, 0.75f * time).Ease(Ease.OutBack))
            .Insert(0.25f * time, counter.TweenLocalY(counter.LocalPosition.Y + OffsetPositionMove, time).Ease(Ease.OutBack))
            .Delay(delay).LinkTo(this);
    }

    void CreateEffectStar() => SpawnEffect().Forget();

    async Task SpawnEffect()
    {
        var effect = await ServiceLocator.Pool.SpawnObject(Data.Configs.Visual.RoadMapView.StarEffect, _star.Parent!.Object);
        effect?.GetSceneObject().Transform.LocalPosition = _star.LocalPosition;
    }
}
