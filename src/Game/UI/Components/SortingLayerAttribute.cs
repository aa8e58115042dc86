namespace UI.Components;

/// <summary>Marks a number that stands for a sorting layer. Nobody uses it yet.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SortingLayerAttribute : Attribute;
