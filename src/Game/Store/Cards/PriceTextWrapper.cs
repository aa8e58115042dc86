using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Kesh.Store.Purchases.Ui.Components;

/// <summary>Shows a product's price in a label, as soon as the platform's store provides it.</summary>
public sealed class PriceTextWrapper
{
    const float UpdateDelaySeconds = 0.8f;

    readonly Label? _text;
    readonly PurchaseService _service;
    readonly string _purchaseId;
    bool _isFinished;

    /// <param name="text">The label for the price; null on cards without one.</param>
    public PriceTextWrapper(PurchaseService service, Label? text, string productId)
    {
        _service = service;
        _text = text;
        _purchaseId = productId;
        if (text != null)
            UpdateLoop().Forget();
    }

    /// <summary>Raised once, when the price is shown or the updates are stopped.</summary>
    public event Action<PriceTextWrapper>? Finished;

    public void DeInit()
    {
        if (_isFinished)
            return;
        _isFinished = true;
        Finished?.Invoke(this);
    }

    async Task UpdateLoop()
    {
        while (!_isFinished && !_text.IsGone())
        {
            if (_service.GetLocalisedPrice(_purchaseId) is { Length: > 0 } price)
            {
                _text.Text = price;
                break;
            }
            await Wait.RealSeconds(UpdateDelaySeconds);
        }
        DeInit();
    }
}
