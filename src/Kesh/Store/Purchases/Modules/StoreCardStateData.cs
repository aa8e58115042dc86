namespace Kesh.Store.Purchases.Modules;

/// <summary>Whether an item is for sale, for how long that stays so, and how often it can be had for an advertisement until then.</summary>
/// <param name="Timer">The smallest duration when nothing runs out.</param>
public readonly record struct StoreCardStateData(StoreCardsState State, TimeSpan Timer, int AdsLeft)
{
    public static readonly StoreCardStateData Permanent = new(StoreCardsState.Permanent, TimeSpan.MinValue, 0);

    public bool CanBeBought => State is StoreCardsState.Permanent or StoreCardsState.Timed || State == StoreCardsState.Cooldown && AdsLeft > 0;
}
