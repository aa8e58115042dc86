namespace Kesh.Store.Purchases;

/// <summary>The core of the store. It sells nothing yet, but it knows who gives the player his rewards.</summary>
public class PurchaseService
{
    /// <summary>Raised when the player has got what he bought.</summary>
    public event PurchaseCompleteDelegate? OnPurchaseCompleteEvent;

    public IPurchaseProcessor? PurchaseProcessor { get; private set; }

    public void PurchaseProcessorReady(IPurchaseProcessor processor) => PurchaseProcessor = processor;

    protected void TellPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status) =>
        OnPurchaseCompleteEvent?.Invoke(productId, quantity, status);
}
