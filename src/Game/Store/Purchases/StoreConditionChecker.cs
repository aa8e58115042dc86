using Kesh.Services;
using Kesh.Store.Purchases.ConditionParser;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>
/// Checks the conditions of the store's items: whether the player is premium, has bought a product or has reached a level.
/// </summary>
public sealed class StoreConditionChecker : ConditionCheckerBase
{
    readonly Dictionary<string, Predicate<Context>> _freeFunctions;
    readonly Dictionary<string, Func<Context, List<object>, bool>> _parametricFunctions;

    /// <summary>The errors of the condition that <see cref="FindFaults"/> checks; null while errors are logged instead.</summary>
    List<string>? _errorSink;

    public StoreConditionChecker()
    {
        _freeFunctions = new()
        {
            ["premium"] = static _ => ServiceLocator.PelkoKit.IsPremium(),
            ["purchased"] = static context => IsPurchased(context.ProductId),
        };
        _parametricFunctions = new()
        {
            ["purchased"] = static (_, parameters) => IsPurchased(parameters[0] as string),
            ["level"] = static (_, parameters) => parameters[0] is int and >= 0 and var level && ServiceLocator.PurchaseService.CurrentLevel() >= level,
        };
    }

    /// <summary>Returns the errors in a condition, each preceded by its place in the configuration.</summary>
    public IReadOnlyCollection<string> FindFaults(string? condition, string place)
    {
        _errorSink = [];
        if (!string.IsNullOrEmpty(condition))
            ParseCondition(condition);
        string[] faults = [.. _errorSink.Select(error => $"{place} {error}")];
        _errorSink = null;
        return faults;
    }

    protected override Predicate<Context>? CreateCondition(string name, List<object> parameters)
    {
        var function = name.ToLowerInvariant();
        if (parameters.Count == 0 && _freeFunctions.TryGetValue(function, out var isMet))
            return isMet;
        if (parameters.Count > 0 && _parametricFunctions.TryGetValue(function, out var isMetWith))
            return context => isMetWith(context, parameters);
        ReportError(context: "", $"Unknown condition {name} in purchases config");
        return null;
    }

    protected override void ReportError(string context, string error)
    {
        var text = $"error in condition at point {context}: {error}";
        if (_errorSink != null)
            _errorSink.Add(text);
        else
            GlobalService.DebugLog.LogError($"Store {text}");
    }

    static bool IsPurchased(string? productId) =>
        productId != null && ServiceLocator.PurchaseService.PersistentStorage.PurchaseHistory.ContainsKey(productId);
}
