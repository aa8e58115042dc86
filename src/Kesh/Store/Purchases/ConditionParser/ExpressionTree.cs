namespace Kesh.Store.Purchases.ConditionParser;

/// <summary>A condition that is met if at least one of its terms is met.</summary>
public sealed class OrGroup
{
    /// <summary>The terms. There is always one; without a condition, it is empty and therefore met.</summary>
    public List<AndGroup> Terms { get; } = [new()];
}

/// <summary>A condition that is met if all of its terms are met, or if it has none.</summary>
public sealed class AndGroup
{
    public List<NotGroup> Terms { get; } = [];
}

/// <summary>A function call, which may be negated.</summary>
public sealed class NotGroup
{
    /// <summary>Whether the result is negated.</summary>
    public bool Inverse { get; set; }

    public string Func { get; set; } = "";

    /// <summary>The parameters: strings, integers and floats.</summary>
    public List<object> Params { get; } = [];
}
