using System.Globalization;
using DataStorage;
using Engine.Interface;
using Look;
using Services;

namespace UI.Components;

/// <summary>Sells something. Who can't pay is shown where he gets what he lacks.</summary>
public abstract class BaseCurrencyButton : PillButton
{
    readonly Label _priceText = new ButtonText();
    Action<bool>? _eventFinishedCallback;

    private protected BaseCurrencyButton(string icon)
    {
        Style = ColorStyleType.Green;
        AddContent(new ButtonIcon(icon), _priceText);
    }

    public int Price { get; private set; }

    /// <summary>Where it stands, for the reports.</summary>
    public string Placement { get; private set; } = "";

    /// <param name="eventFinishedCallback">Hears whether the price was paid.</param>
    public void Init(int price, string placement, Action<bool>? eventFinishedCallback)
    {
        (Price, Placement, _eventFinishedCallback) = (price, placement, eventFinishedCallback);
        _priceText.Text = price.ToString(CultureInfo.InvariantCulture);
        Clicked -= OnClicked;
        Clicked += OnClicked;
        OnPriceChanged();
    }

    public void DeInit() => ForgetListeners();

    public override void ForgetListeners()
    {
        base.ForgetListeners();
        _eventFinishedCallback = null;
    }

    public void SetActive(bool active) => Active = active;

    /// <summary>Takes the price if the player has it.</summary>
    public abstract bool TrySpend();

    /// <summary>The price is another one now.</summary>
    private protected virtual void OnPriceChanged() { }

    void OnClicked() => _eventFinishedCallback?.Invoke(TrySpend());
}

public sealed class GoldButton() : BaseCurrencyButton("coin")
{
    public override bool TrySpend()
    {
        var gold = Data.Meta.GoldAmount;
        if (gold.Value < Price)
        {
            ServiceLocator.UI.Show(ScreenNames.StoreScreen);
            return false;
        }
        ServiceLocator.Analytics.Resource.SendSoftOutcome(Price, gold.Value, Placement);
        gold.Value -= Price;
        return true;
    }

    protected override void OnEnabled() => Data.Meta.GoldAmount.Track(ShowWhetherOfUse);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Data.Meta.GoldAmount.Untrack(ShowWhetherOfUse);
    }

    private protected override void OnPriceChanged() => ShowWhetherOfUse(Data.Meta.GoldAmount.Value);

    /// <summary>Who can't pay gets what he lacks in the store. Where there is none, he is told so by the button.</summary>
    void ShowWhetherOfUse(int gold) => Interactable = gold >= Price || UIUtility.HasScreen(ScreenNames.StoreScreen);
}

/// <summary>Takes one heart, whatever the price says.</summary>
public sealed class HeartButton() : BaseCurrencyButton("heart")
{
    public override bool TrySpend()
    {
        if (!ServiceLocator.Hearts.EnoughHearts())
        {
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
            return false;
        }
        ServiceLocator.Hearts.SpendHeart();
        return true;
    }
}
