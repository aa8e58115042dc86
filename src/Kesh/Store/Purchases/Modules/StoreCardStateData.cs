namespace Kesh.Store.Purchases.Modules;

/// <summary>Whether an item is for sale, and how long that remains so.</summary>
/// <param name="Timer">The remaining time; the smallest time span if there is no limit.</param>
/// <param name="AdsLeft">How often the item can still be bought during its cooldown; 0 in all other states.</param>
public readonly record struct StoreCardStateData(StoreCardsState State, TimeSpan Timer, int AdsLeft)
{
    public static readonly StoreCardStateData Permanent = new(StoreCardsState.Permanent, TimeSpan.MinValue, 0);
    public static readonly StoreCardStateData Missing = new(StoreCardsState.Expired, TimeSpan.Zero, 0);

    public bool CanBeBought => State is StoreCardsState.Permanent or StoreCardsState.Timed || State == StoreCardsState.Cooldown && AdsLeft > 0;
}
