namespace Kesh.Store.Purchases;

/// <summary>Checks the conditions under which the store shows its blocks and cards.</summary>
public interface IConditionChecker
{
    /// <summary>Whether a condition is met; also true for an empty one.</summary>
    bool IsConditionMet(Context context, string? condition);
}

/// <summary>The product, item or block whose condition is checked.</summary>
public readonly record struct Context(string? ProductId = null, string? ItemId = null, string? BlockId = null);
