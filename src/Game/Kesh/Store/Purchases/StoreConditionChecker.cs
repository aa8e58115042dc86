using System.Text;
using Kesh.Services;
using Kesh.Store.Purchases.ConditionParser;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>What the conditions of this game's store may ask.</summary>
public sealed class StoreConditionChecker : ConditionCheckerBase
{
    readonly Dictionary<string, Predicate<Context>> _freeFunctions;
    readonly Dictionary<string, Func<Context, List<object>, bool>> _parametricFunctions;
    StringBuilder? _errorSink;
    string _errorPrefix = "";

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

    /// <summary>Writes what is wrong with a condition into the sink.</summary>
    public void VerifyCondition(string condition, StringBuilder errorSink, string errorPrefix)
    {
        (_errorSink, _errorPrefix) = (errorSink, errorPrefix);
        ParseCondition(condition);
        (_errorSink, _errorPrefix) = (null, "");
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
        if (_errorSink != null)
            _errorSink.Append($"{_errorPrefix} error in condition at point {context}: {error}");
        else
            GlobalService.DebugLog.LogError($"Error parsing condition at point {context}: {error}");
    }

    static bool IsPurchased(string? productId) =>
        productId != null && ServiceLocator.PurchaseService.PersistentStorage.PurchaseHistory.ContainsKey(productId);
}
