namespace Kesh.Store.Purchases;

/// <summary>Decides whether a block or a card of the store is shown.</summary>
public interface IConditionChecker
{
    /// <summary>An empty condition is met.</summary>
    bool IsConditionMet(Context context, string? condition);
}

/// <summary>What the condition is asked for.</summary>
public readonly record struct Context(string? ProductId = null, string? ItemId = null, string? BlockId = null);
