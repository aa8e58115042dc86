namespace Kesh.Configs;

/// <summary>
/// Marks a property that refers to something else by its name, so that a check can find names that don't exist.
/// </summary>
/// <param name="kind">The kind of thing that is named, such as "level" or "product".</param>
[AttributeUsage(AttributeTargets.Property)]
public class RefersToAttribute(string kind) : Attribute
{
    public string Kind { get; } = kind;
}

/// <summary>Marks a property that holds the key of a text for the player.</summary>
public sealed class TextKeyAttribute() : RefersToAttribute("text");
