using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Extensions;
using Kesh.Services;
using Look;
using Services;
using UI.Screens;

namespace PelkoPiggyBank;

/// <summary>
/// The button of the piggy bank at the side of the home screen. Its picture fills from below, and its text says when the bank can
/// be broken.
/// </summary>
[Template(Constants.WIDGET_NAME)]
public sealed class PiggyBankWidget : PiggyBankWidgetBase
{
    const int MaxParticle = 30;
    const float ParticlesPerCoin = 0.1f, ShakeStrength = 10;

    /// <summary>
    /// The lower end of the pig's body and the height of the body, as shares of the picture. Only this part fills gradually.
    /// </summary>
    const float Belly = 0.19f, BellyToBack = 0.62f;

    // The time until the popup has closed, and from then on until the pig has broken.
    const float PopupSeconds = 0.2f, BreaksSeconds = 0.3f;

    /// <summary>
    /// The key of the button's text for each <see cref="PiggyBankState"/>. While there is too little to break the bank, the button
    /// shows the amount instead.
    /// </summary>
    static readonly string[] ButtonTexts = ["", "PiggyBank.Widget.Break", "PiggyBank.Widget.Full"];

    readonly WidgetButton _button = new("piggy-bank-empty");
    readonly Image _collectionProgress = new Icon("piggy-bank") { FillFrom = FillFrom.Bottom };
    readonly Particles _coins = new()
    {
        Shape = Shape.Circle(14),
        PlaysAtOnce = false,
        Fan = 140,
        Speed = new(380, 620),
        Pull = new(0, -1800, 0),
        Life = new(0.6f, 0.9f),
        SizeOverLife = Curve.Vanishing,
        StartColor = DesignToken.At("color.brand.gold"),
    };

    PiggyBankService? _service;

    public PiggyBankWidget()
    {
        _button.Picture.Add(_collectionProgress);
        Add(_button, new CanvasParticles(_coins) { Place = Place.Centre(0, 0) });
    }

    public override event Action<IPiggyBankWidget>? Clicked;

    public override bool Interactable { get => _button.Interactable; set => _button.Interactable = value; }

    public override void Init()
    {
        // Anything else in the same place of the home screen stays in front of the button.
        Object.MoveToBack();
        _button.Clicked += () => Clicked?.Invoke(this);
        _service = GlobalServiceContainer.Get<PiggyBankService>()!;
        _service.ProgressChanged += OnProgressChanged;
        _service.NotificationStateChanged += ShowNotification;
        _service.Rewarded += OnRewarded;
        Show();
        ShowNotification(_service.HasNotification);
    }

    public override void DeInit()
    {
        if (_service == null)
            return;
        Clicked = null;
        _service.ProgressChanged -= OnProgressChanged;
        _service.NotificationStateChanged -= ShowNotification;
        _service.Rewarded -= OnRewarded;
        _service = null;
    }

    public override void SetVisible(bool visible) => Active = visible;

    protected override void OnDestroyed() => DeInit();

    void OnProgressChanged(PiggyBankChangeArgs change) => Show();

    void ShowNotification(bool hasNews) => _button.Alert.Active = hasNews;

    void Show()
    {
        var share = _service!.GetPercentComplete();
        _collectionProgress.FillAmount = share is > 0 and < 1 ? Belly + BellyToBack * share : share;
        var state = _service.GetState();
        // Empty for the amount, which a new language would otherwise replace by the last text.
        _button.Value.Key = ButtonTexts[(int)state];
        if (state == PiggyBankState.Empty)
            _button.Value.Text = _service.AccumulatedReward.Grouped();
    }

    void OnRewarded(PiggyBankPurchasedReward reward) => Break(reward).Forget();

    /// <summary>Waits until the popup has closed, then lets the pig break, and then lets the coins fly.</summary>
    async Task Break(PiggyBankPurchasedReward reward)
    {
        _collectionProgress.FillAmount = 1;
        Object.FindAbove<HomeScreen>()?.Coins.FlyGainLater(_button, PopupSeconds + BreaksSeconds).Forget();
        await Wait.Seconds(PopupSeconds, DestroyToken);
        ServiceLocator.AudioService.Play("PiggyBreak").Forget();
        Shake();
        await Wait.Seconds(BreaksSeconds, DestroyToken);
        Show();
        ServiceLocator.AudioService.Play("OnAddedCoin").Forget();
        _coins.Emit(Math.Clamp((int)(reward.RewardAmount * ParticlesPerCoin), 1, MaxParticle));
    }

    void Shake() => _button.Picture.Transform.ShakePosition(BreaksSeconds, new(ShakeStrength, ShakeStrength, 0)).LinkTo(this);
}
