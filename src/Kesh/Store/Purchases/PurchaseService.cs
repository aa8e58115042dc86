namespace Kesh.Store.Purchases;

/// <summary>The core of the store. It sells nothing yet, but it knows who gives the player his rewards.</summary>
public class PurchaseService
{
    public IPurchaseProcessor? PurchaseProcessor { get; private set; }

    public void PurchaseProcessorReady(IPurchaseProcessor processor) => PurchaseProcessor = processor;
}
