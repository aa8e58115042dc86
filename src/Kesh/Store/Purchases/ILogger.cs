namespace Kesh.Store.Purchases;

/// <summary>What the store tells of its work.</summary>
public interface ILogger
{
    /// <param name="status">One word: "completed", "deferred", "failed" or "discarded".</param>
    void LogPurchaseStatus(string productId, string status);

    /// <summary>May hold receipts, which must not get into a file.</summary>
    void Log(string message);

    void LogError(string message);
}
