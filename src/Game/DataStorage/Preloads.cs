using Engine;
using Engine.Assets;

namespace DataStorage;

/// <summary>What was loaded ahead.</summary>
public sealed class Preloads
{
    /// <summary>The level loaded last.</summary>
    public AssetHandle<SceneObject>? CurrentLevel { get; set; }
}
