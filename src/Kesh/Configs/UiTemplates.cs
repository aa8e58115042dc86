using Engine.Assets;
using Kesh.EngineExtensions;

namespace Kesh.Configs;

/// <summary>What the interface stands on.</summary>
[GameConfig(ConfigName = "UiPrefabs")]
public sealed class UiTemplates
{
    /// <summary>The interface has a camera of its own, not the scene's.</summary>
    public bool UseSeparateCanvasCamera { get; init; }

    public required AssetReferenceCanvas CanvasAssetReference { get; init; }
    public required AssetReferenceCamera CameraAssetReference { get; init; }

    /// <summary>What the developers see on top of everything.</summary>
    public AssetReference[] DebugUITemplates { get; init; } = [];
}
