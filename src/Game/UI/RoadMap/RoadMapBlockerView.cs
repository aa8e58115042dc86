using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Extensions;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// The gate between two stages, with the number of stars that opens it. The gate that is opened next also shows how many stars
/// the player has.
/// </summary>
public sealed partial class RoadMapBlockerView : UiComponent
{
    /// <summary>
    /// Parts of the time in which the gate opens: the counter has vanished after the first, and the halves begin to fade after
    /// the second.
    /// </summary>
    const float CounterGone = 0.2f, HalvesFade = 0.3f;

    const int FlyingStars = 6;
    const float StarSize = 84, StarStepSeconds = 0.07f;

    static readonly Motion StarMotion = Motion.Of("coinFlight");

    /// <summary>Raised when the player clicks the gate.</summary>
    public event Action? Clicked { add => _button.Clicked += value; remove => _button.Clicked -= value; }

    /// <summary>The visible gate, which is higher than its place in the column.</summary>
    public UiComponent Bar => _button;

    public float Alpha { set => _edgeGroup.Alpha = value; }

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    public void UpdatePriceInBlocker(int current, int price)
    {
        _priceText.Text = $"{current.Grouped()}/{price.Grouped()}";
        _gate.FillAmount = (float)current / price;
        // The gate is golden only if there are stars to spare.
        _gate.Shines = current > price;
        // The golden gate takes the text colour of the current level's block, which is golden too.
        SetMaterialText(_gate.Shines ? Settings.FontLevelNormal : Settings.FontLevelCompleted);
        // The price is marked as paid as soon as there are enough stars, even if levels before the gate still have to be won.
        SetPriceBackground(completed: current >= price);
    }

    /// <summary>Shows the price alone, for a gate that can only be opened after the previous one.</summary>
    public void ShowPrice(int price)
    {
        UpdatePriceInBlocker(0, price);
        _priceText.Text = price.Grouped();
    }

    public void SetPriceBackground(bool completed) =>
        (_progressBackObject.Active, _completedBackObject.Active) = (!completed, completed);

    public void SetMaterialText(ThemeColor ink) => _priceText.Ink = ink;

    /// <summary>Lets stars fly from the player's counter to the gate, and waits until they have arrived.</summary>
    /// <param name="from">The counter of the player's stars.</param>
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
            ServiceLocator.AudioService.Play("GateStar").Forget();
        };
        ServiceLocator.UI.Canvas.Add(flight);
        flight.Transform.Position = from.Transform.Position;
        flight.Emit(FlyingStars);
        await Wait.While(() => left > 0, DisableToken).Quietly();
        flight.Object.Destroy();
    }

    /// <summary>Shrinks the gate's star until it vanishes in an effect.</summary>
    /// <param name="delay">In seconds.</param>
    public async Task HideStar(float delay) =>
        await _star.TweenScale(0, Settings.TimeHideStar).Delay(delay).Ease(Settings.CurveHideStar).LinkTo(this).OnComplete(CreateEffectStar);

    /// <summary>Moves the halves of the gate apart and fades them out.</summary>
    /// <inheritdoc cref="HideStar"/>
    public async Task HideGate(float delay)
    {
        var time = Settings.TimeMoveGate;
        await new TweenSequence()
            .Insert(0, _gate.Rect.TweenSize(Gate.OpenSize, time).Ease(Settings.CurveMoveGate))
            .Insert(0, _counterCanvasGroup.TweenAlpha(0, CounterGone * time).Ease(Ease.Linear))
            .Insert(HalvesFade * time, _fadeGroup.TweenAlpha(0, (1 - HalvesFade) * time).Ease(Ease.Linear))
            .Delay(delay).LinkTo(this);
    }

    void CreateEffectStar() => SpawnEffect().Forget();

    async Task SpawnEffect()
    {
        var effect = await ServiceLocator.Pool.SpawnObject(Data.Configs.Visual.RoadMapView.StarEffect, _star.Parent!.Object);
        effect?.GetSceneObject().Transform.LocalPosition = _star.LocalPosition;
    }
}
