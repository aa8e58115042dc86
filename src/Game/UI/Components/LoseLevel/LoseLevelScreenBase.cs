using DataStorage;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using Services;
using Tools.Common;

namespace UI.Components.LoseLevel;

/// <summary>
/// Shows what is left of a lost level, the ways to continue it, and what giving up costs. If the player chooses to continue,
/// <see cref="Interacted"/> is raised after the payment.
/// </summary>
public abstract partial class LoseLevelScreenBase : BaseScreen, ILoseLevelScreen
{
    const string OfferPlacement = "LoseScreen";

    public event Action<LoseScreenInteractionData>? Interacted;

    /// <summary>The data of the lost level; null before the screen is initialised and after it closes.</summary>
    protected LoseLevelData? InitialData { get; private set; }

    /// <summary>The sound that plays when the screen opens, or null.</summary>
    private protected virtual string? Sound => "Lose";

    /// <summary>Whether the player can watch a video to continue the level.</summary>
    private protected virtual bool OffersVideo => Data.Meta.Ads.RewardedState.ReviveForRewardEnabled.Value;

    public override void Init()
    {
        _closeButton.Clicked += OnCloseButtonClicked;
        _adButton.Init();
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent += OnPurchaseComplete;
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
        _adButton.Setup(data.AdsPlacement, success => RaiseInteracted(LoseScreenActionType.WatchAdsClicked, success));
        // Analytics counts all lost levels as lost by moves.
        _goldButton.Init(data.RevivePrice, Placement.Gold.NotEnoughMovesPopUp, success => RaiseInteracted(LoseScreenActionType.BuyReviveClicked, success));
        if (OffersVideo)
            ServiceLocator.PelkoKit.TrackRewardedOffer(data.AdsPlacement);
        if (Data.Meta.CurrentLevel.Value >= Data.Configs.Core.LoseScreenOfferStartLevel)
            ShowOffer();
    }

    protected virtual void OnCloseButtonClicked() => RaiseInteracted(LoseScreenActionType.CloseScreenClicked);

    /// <summary>Returns the key of a text that depends on how the level was lost.</summary>
    private protected string KeyOf(string what) => $"Lose.{InitialData!.ConditionType}.{what}";

    /// <summary>
    /// Shows an offer below the window, if there is one. Buying it continues the level. If the offer itself adds no moves, seconds
    /// or stars, the player gets as many as from a revive for gold.
    /// </summary>
    void ShowOffer()
    {
        _offerWindow.Setup(OfferPlacement);
        // Has no effect if OnPurchaseComplete has already continued the level, which closes the screen.
        _offerWindow.ReviveOfferPurchased += (_, _) => RaiseInteracted(LoseScreenActionType.BuyOfferClicked);
        if (_offerWindow.Visible)
            _window!.HeightBelow = OfferGap + OfferHeight;
    }

    /// <summary>
    /// Continues the level if a purchase, wherever it was made, has added moves, seconds or stars: a lost level has 0 of
    /// them.
    /// </summary>
    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        if (InitialData is not { } data || Data.Meta.RemainingLevelValue.Value is not (> 0 and var left))
            return;
        data.OfferExtraValue = left;
        RaiseInteracted(LoseScreenActionType.BuyOfferClicked);
    }

    /// <param name="success">Whether the player has paid or watched the advertisement, if the action needs it.</param>
    void RaiseInteracted(LoseScreenActionType action, bool success = true)
    {
        if (success && InitialData is { } data)
            Interacted?.Invoke(new(this, data, action));
    }
}
