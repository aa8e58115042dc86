namespace Kesh.Store.Purchases;

/// <summary>Receives the log messages of the store.</summary>
public interface ILogger
{
    /// <param name="status">One word: "completed", "deferred", "failed" or "discarded".</param>
    void LogPurchaseStatus(string productId, string status);

    /// <summary>Logs a message. It must not contain receipts, as it may be written to a file.</summary>
    void Log(string message);

    void LogError(string message);
}
