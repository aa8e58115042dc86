using Kesh.Services;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>Reports the status of purchases, and logs errors. Developers can also log what happens in between.</summary>
public sealed class GamePurchasesLogger : ILogger
{
    public void LogPurchaseStatus(string productId, string status) => LocalServiceContainer.Get<PurchaseAnalytics>()?.SendPurchaseStatus(productId, status);
    public void Log(string message) => ServiceLocator.DebugLog.Log(message, DebugLogType.Purchases);
    public void LogError(string message) => ServiceLocator.DebugLog.LogError(message);
}
