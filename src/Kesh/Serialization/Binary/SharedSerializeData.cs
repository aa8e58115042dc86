using Engine;

namespace Serialization.Binary;

/// <summary>What all extensions of a serializer work on.</summary>
public sealed class SharedSerializeData
{
    public Transform? Root { get; set; }

    /// <summary>The root first. An object's index is its number in the stream. While a tree is being made, some are still null.</summary>
    public SceneObject[] Objects { get; set; } = [];
}
