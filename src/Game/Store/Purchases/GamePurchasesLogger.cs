using Kesh.Services;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>Reports the status of purchases, and logs errors. Drops all other messages, as they may contain receipts.</summary>
public sealed class GamePurchasesLogger : ILogger
{
    public void LogPurchaseStatus(string productId, string status) => LocalServiceContainer.Get<PurchaseAnalytics>()?.SendPurchaseStatus(productId, status);
    public void Log(string message) { }
    public void LogError(string message) => ServiceLocator.DebugLog.LogError(message);
}
