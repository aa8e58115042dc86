using Engine;
using Engine.Assets;

namespace DataStorage;

/// <summary>Holds assets that were loaded in advance.</summary>
public sealed class Preloads
{
    /// <summary>The handle of the level that was loaded last.</summary>
    public AssetHandle<SceneObject>? CurrentLevel { get; set; }
}
