using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Kesh.Store.Purchases.Ui.Components;

/// <summary>Writes a product's price into a label as soon as the platform's store has told it, and dots until then.</summary>
public sealed class PriceTextWrapper
{
    const float UpdateDelaySeconds = 0.8f;
    const int MaxPointsCount = 3;

    readonly Label? _text;
    readonly PurchaseService _service;
    readonly string _purchaseId;
    bool _isFinished;

    /// <param name="text">Cards without a price have none.</param>
    public PriceTextWrapper(PurchaseService service, Label? text, string productId)
    {
        (_service, _text, _purchaseId) = (service, text, productId);
        if (text != null)
            UpdateLoop().Forget();
    }

    /// <summary>Raised once, when there is nothing more to write.</summary>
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
        for (var points = MaxPointsCount; !_isFinished && !_text.IsGone(); points = points % MaxPointsCount + 1)
        {
            if (_service.GetLocalisedPrice(_purchaseId) is { Length: > 0 } price)
            {
                _text.Text = price;
                break;
            }
            _text.Text = new('.', points);
            await Wait.RealSeconds(UpdateDelaySeconds);
        }
        DeInit();
    }
}
