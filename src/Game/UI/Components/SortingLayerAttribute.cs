namespace UI.Components;

/// <summary>
/// Marks a number as the index of a sorting layer, for those who read or edit it. It has no effect while the game runs. The
/// game doesn't use it yet.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SortingLayerAttribute : Attribute;
