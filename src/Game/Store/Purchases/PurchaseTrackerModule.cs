using Kesh.Services;
using IapResultType = Kesh.Store.Purchases.PurchaseAnalytics.IapResultType;

namespace Kesh.Store.Purchases;

/// <summary>
/// Reports each purchase and its result. Reports are deferred until the game scene has its <see cref="PurchaseAnalytics"/>.
/// </summary>
public sealed class PurchaseTrackerModule
{
    readonly PurchaseService _service;
    readonly List<Action<PurchaseAnalytics>> _deferredAnalytics = [];

    public PurchaseTrackerModule(PurchaseService service)
    {
        _service = service;
        service.OnPurchaseStartedEvent += Started;
        service.OnPurchaseFailedEvent += Failed;
        service.OnPurchaseCompleteEvent += Complete;
    }

    public void DeInit()
    {
        _service.OnPurchaseStartedEvent -= Started;
        _service.OnPurchaseFailedEvent -= Failed;
        _service.OnPurchaseCompleteEvent -= Complete;
    }

    public void ServicesReady()
    {
        if (LocalServiceContainer.Get<PurchaseAnalytics>() is not { } analytics)
            return;
        foreach (var send in _deferredAnalytics)
            send(analytics);
        _deferredAnalytics.Clear();
    }

    void Started(string productId) => Send(analytics => analytics.SendIapAttemptEvent(productId));

    void Failed(string? storeId, PurchaseResult result, string error) => Send(analytics => analytics.SendIapResultEvent(storeId, result switch
    {
        PurchaseResult.NoConnection => IapResultType.NoConnection,
        PurchaseResult.UserCancelled => IapResultType.Cancelled,
        _ => IapResultType.Other,
    }));

    void Complete(string productId, int quantity, PurchaseCompleteStatus status) => Send(analytics =>
        analytics.SendIapResultEvent(productId, status == PurchaseCompleteStatus.AfterFail ? IapResultType.SuccessAfterFailed : IapResultType.Success));

    void Send(Action<PurchaseAnalytics> send)
    {
        _deferredAnalytics.Add(send);
        ServicesReady();
    }
}
