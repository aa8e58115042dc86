using Engine;

namespace Serialization.Binary;

/// <summary>The data that the extensions of a serializer share.</summary>
public sealed class SharedSerializeData
{
    public Transform? Root { get; set; }

    /// <summary>
    /// The objects, starting with the root. The data refers to them by their index. While they are being created, some are still
    /// null.
    /// </summary>
    public SceneObject[] Objects { get; set; } = [];
}
