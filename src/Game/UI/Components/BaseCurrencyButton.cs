using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Extensions;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Sells something for gold or hearts. If the player can't pay, a click opens the screen that sells what they lack.
/// </summary>
public abstract class BaseCurrencyButton : PillButton
{
    readonly Label _priceText = new ButtonText();
    Action<bool>? _eventFinishedCallback;

    private protected BaseCurrencyButton(string icon)
    {
        (Style, IsCostly) = (ColorStyleType.Green, true);
        AddContent(new ButtonIcon(icon), _priceText);
    }

    public int Price { get; private set; }

    /// <summary>The button's location in the game, as reported to analytics.</summary>
    public string Placement { get; private set; } = "";

    /// <param name="eventFinishedCallback">Called with whether the price was paid.</param>
    public void Init(int price, string placement, Action<bool>? eventFinishedCallback)
    {
        Price = price;
        Placement = placement;
        _eventFinishedCallback = eventFinishedCallback;
        _priceText.Text = price.Grouped();
        Clicked -= OnClicked;
        Clicked += OnClicked;
    }

    public void DeInit() => RemoveListeners();

    public override void RemoveListeners()
    {
        base.RemoveListeners();
        _eventFinishedCallback = null;
    }

    public void SetActive(bool active) => Active = active;

    /// <summary>Takes the price and returns true, or returns false if the player can't pay it.</summary>
    public abstract bool TrySpend();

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
        // Must come first, as reports contain the balance before the change.
        ServiceLocator.Analytics.Resource.SendSoftOutcome(Price, gold.Value, Placement);
        gold.Value -= Price;
        ServiceLocator.AudioService.Play("Purchase").Forget();
        return true;
    }
}

/// <summary>Takes one heart, or none if the <see cref="BaseCurrencyButton.Price"/> is 0 or hearts are infinite.</summary>
public sealed class HeartButton() : BaseCurrencyButton("heart")
{
    public override bool TrySpend()
    {
        if (Price == 0 || ServiceLocator.Hearts.IsInfinityHearts())
            return true;
        if (!ServiceLocator.Hearts.EnoughHearts())
        {
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
            return false;
        }
        ServiceLocator.Hearts.SpendHeart();
        return true;
    }
}
