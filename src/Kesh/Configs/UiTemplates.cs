using Engine.Assets;
using Kesh.EngineExtensions;

namespace Kesh.Configs;

/// <summary>The templates of the canvas that holds all screens, and of its camera.</summary>
[GameConfig(ConfigName = "UiPrefabs")]
public sealed class UiTemplates
{
    /// <summary>The interface has a camera of its own, not the scene's.</summary>
    public bool UseSeparateCanvasCamera { get; init; }

    public required AssetReferenceCanvas CanvasAssetReference { get; init; }
    public required AssetReferenceCamera CameraAssetReference { get; init; }

    /// <summary>What only developers see, on top of everything.</summary>
    public AssetReference[] DebugUITemplates { get; init; } = [];
}
