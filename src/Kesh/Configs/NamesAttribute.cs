namespace Kesh.Configs;

/// <summary>Marks a text that is the name of something else, so that a check can find names of things that don't exist.</summary>
/// <param name="kind">What is named: "level", "product".</param>
[AttributeUsage(AttributeTargets.Property)]
public class NamesAttribute(string kind) : Attribute
{
    public string Kind { get; } = kind;
}

/// <summary>Marks the key of a text that the player reads.</summary>
public sealed class TextKeyAttribute() : NamesAttribute("text");
