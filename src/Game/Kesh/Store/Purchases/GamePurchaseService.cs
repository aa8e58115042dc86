using Kesh.Services;

namespace Kesh.Store.Purchases;

/// <summary>This game's store.</summary>
public sealed class GamePurchaseService : PurchaseService, IService
{
}
