using Kesh.Services;
using Kesh.Store.Purchases.ConditionParser;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>What the conditions of this game's store may ask.</summary>
public sealed class StoreConditionChecker : ConditionCheckerBase
{
    readonly Dictionary<string, Predicate<Context>> _freeFunctions;
    readonly Dictionary<string, Func<Context, List<object>, bool>> _parametricFunctions;

    /// <summary>Collects errors while a condition is checked; otherwise they are logged.</summary>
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

    /// <summary>What is wrong with a condition; each finding names its place.</summary>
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
        ReportError("", $"Unknown condition {name} in purchases config");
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
