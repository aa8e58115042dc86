using DataStorage;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using Services;
using Tools.Common;
using UI.Screens;

namespace UI.Components.LoseLevel;

/// <summary>
/// Shows what is left of the level, the ways to go on with it, and what it costs to give up. Who wants to go on has paid
/// when the screen tells of it.
/// </summary>
public abstract partial class LoseLevelScreenBase : BaseScreen, ILoseLevelScreen
{
    const string OfferPlacement = "LoseScreen";

    public event Action<LoseScreenInteractionData>? Interacted;

    /// <summary>There once the screen has got it.</summary>
    protected LoseLevelData? InitialData { get; private set; }

    /// <summary>What is heard when it opens, if anything.</summary>
    private protected virtual string? Sound => "Lose";

    private protected virtual bool OffersVideo => true;

    public override void Init()
    {
        _closeButton.Clicked += OnCloseButtonClicked;
        _adButton.Init();
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent += OnPurchaseComplete;
        ServiceLocator.UI.TryGet<GameScreen>(ScreenNames.GameScreen)?.HideTopPanel();
        if (Sound is { } sound)
            ServiceLocator.AudioService.Play(sound).Forget();
    }

    public void Init(LoseLevelData data)
    {
        InitialData = data;
        OnInit(data);
    }

    public override void DeInit()
    {
        InitialData = null;
        _offerWindow.Close();
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent -= OnPurchaseComplete;
        base.DeInit();
    }

    protected virtual void OnInit(LoseLevelData data)
    {
        _ribbon.Key = KeyOf("Title");
        _remains.Show(data.RiruvuLeft);
        _adButton.Setup(data.AdsPlacement, success => TellIf(success, LoseScreenActionType.WatchAdsClicked));
        _goldButton.Init(data.RevivePrice, Placement.Gold.NotEnoughMovesPopUp, success => TellIf(success, LoseScreenActionType.BuyReviveClicked));
        if (OffersVideo)
            ServiceLocator.PelkoKit.TrackRewardedOffer(data.AdsPlacement);
        if (Data.Meta.CurrentLevel.Value >= Data.Configs.Core.LoseScreenOfferStartLevel)
            ShowOffer();
    }

    protected virtual void OnCloseButtonClicked() => TellIf(true, LoseScreenActionType.CloseScreenClicked);

    /// <summary>The key of a text about what has run out.</summary>
    private protected string KeyOf(string what) => $"Lose.{InitialData!.ConditionType}.{what}";

    /// <summary>Below the window, which makes room for it. Who buys it goes on as after a revive for gold, if it doesn't say with how much.</summary>
    void ShowOffer()
    {
        _offerWindow.Setup(OfferPlacement);
        _offerWindow.ReviveOfferPurchased += (_, _) => TellIf(true, LoseScreenActionType.BuyOfferClicked);
        if (_offerWindow.Visible)
            _window!.HeightBelow = OfferBelow + OfferHeight;
    }

    /// <summary>Wherever it was bought: once the level has something left again, it goes on.</summary>
    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        if (InitialData is not { } data || Data.Meta.RemainingLevelValue.Value is not (> 0 and var left))
            return;
        data.OfferExtraValue = left;
        TellIf(true, LoseScreenActionType.BuyOfferClicked);
    }

    void TellIf(bool isSettled, LoseScreenActionType action)
    {
        if (isSettled && InitialData is { } data)
            Interacted?.Invoke(new(this, data, action));
    }
}
