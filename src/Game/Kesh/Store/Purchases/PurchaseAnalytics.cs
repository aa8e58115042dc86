using Kesh.Services;

namespace Kesh.Store.Purchases;

/// <summary>Reports what the player looks at and buys in the store. While there is no store, it has nothing to report.</summary>
public sealed class PurchaseAnalytics : IService
{
}
