namespace Kesh.Store.Purchases.ConditionParser;

/// <summary>Met when one of its terms is.</summary>
public sealed class OrGroup
{
    public List<AndGroup> Terms { get; } = [new()];
}

/// <summary>Met when all of its terms are, and without any.</summary>
public sealed class AndGroup
{
    public List<NotGroup> Terms { get; } = [];
}

/// <summary>One question.</summary>
public sealed class NotGroup
{
    /// <summary>Met when the answer is no.</summary>
    public bool Inverse { get; set; }

    public string Func { get; set; } = "";

    /// <summary>Texts, whole numbers and floats.</summary>
    public List<object> Params { get; } = [];
}
