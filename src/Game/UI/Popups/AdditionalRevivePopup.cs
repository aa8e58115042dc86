using Engine.Assets;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Tools.Common;

namespace UI.Popups;

/// <summary>Sells more moves, time or stars for the current level, for gold or for watching an advertisement.</summary>
[Template(ScreenNames.AdditionalRevivePopup)]
public sealed partial class AdditionalRevivePopup : BaseScreen
{
    const string ValueStepFormat = "+{0}", ValueTimeFormat = "+{0}s";

    BaseLoseCondition? _condition;
    Action<int>? _onBought;

    static AdditionalReviveService Service => ServiceLocator.AdditionalReviveService;

    LoseConditionType Type => _condition!.ConditionType;

    public override void Init() => _closeButton.Clicked += Close;

    /// <summary>Shows the offer for a lose condition. Call this right after the popup has opened.</summary>
    /// <param name="onBought">Called with the number of moves, seconds or stars that the player has bought.</param>
    public void Setup(BaseLoseCondition condition, Action<int>? onBought)
    {
        (_condition, _onBought) = (condition, onBought);
        _title.Key = Service.GetTitleKey(Type);
        _descriptionText.Key = Service.GetDescriptionKey(Type);
        _goldButton.Init(Service.GetPrice(Type), Placement.Ads.RewardedAdditionalRevive, OnBuyButtonClick);
        _adButton.Setup(Placement.Ads.RewardedAdditionalRevive, OnBuyButtonClick);
        _adButton.Init();
        var variant = Service.GetReviveVariant(Type);
        _goldButton.Active = variant is ViewVariants.OnlyGold or ViewVariants.All;
        _adButton.Active = variant is ViewVariants.OnlyAd or ViewVariants.All;
        _valueCounter.Text = GetValueText(Service.GetAmount(Type));
        InitLeftData();
        InitView();
    }

    string GetValueText(int amount) => string.Format(Type == LoseConditionType.Time ? ValueTimeFormat : ValueStepFormat, amount.Grouped());

    string GetLeftValueText(int value) =>
        Type == LoseConditionType.Time ? $"{TimeSpan.FromSeconds(value):mm\\:ss}" : value.Grouped();

    void InitLeftData()
    {
        _leftName.Key = Service.GetLeftNameKey(Type);
        _leftValue.Text = GetLeftValueText(_condition!.ShownValue);
    }

    /// <summary>Shows the picture of what is sold. There is none for stars.</summary>
    void InitView()
    {
        _stepsView.Active = Type == LoseConditionType.Steps;
        _timeView.Active = Type == LoseConditionType.Time;
    }

    void OnBuyButtonClick(bool success)
    {
        if (!success)
            return;
        // Read before the purchase is counted, since the next one may give another amount.
        var amount = Service.GetAmount(Type);
        Service.OnPurchased(Type);
        _onBought?.Invoke(amount);
        Close();
    }
}
