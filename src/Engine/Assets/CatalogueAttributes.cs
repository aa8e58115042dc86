namespace Engine.Assets;

/// <summary>
/// Gives a key to a template: a component class whose constructor builds the whole tree, or a static method that does it
/// and returns the component on the root.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}

/// <summary>Gives a key to a data asset: a static method that creates it, called at the first load.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true, Inherited = false)]
public sealed class AssetAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
