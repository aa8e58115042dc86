using Kesh.Services;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>Reports what becomes of purchases, and sends the store's errors to the log. Other lines may hold receipts, so they are dropped.</summary>
public sealed class GamePurchasesLogger : ILogger
{
    public void LogPurchaseStatus(string productId, string status) => LocalServiceContainer.Get<PurchaseAnalytics>()?.SendPurchaseStatus(productId, status);
    public void Log(string message) { }
    public void LogError(string message) => ServiceLocator.DebugLog.LogError(message);
}
