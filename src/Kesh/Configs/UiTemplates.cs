using Engine.Assets;
using Kesh.EngineExtensions;

namespace Kesh.Configs;

/// <summary>The templates of the canvas that holds all screens, and of its camera.</summary>
[GameConfig(ConfigName = "UiPrefabs")]
public sealed class UiTemplates
{
    /// <summary>Whether the interface has its own camera instead of the scene's.</summary>
    public bool UseSeparateCanvasCamera { get; init; }

    public required AssetReferenceCanvas CanvasAssetReference { get; init; }
    public required AssetReferenceCamera CameraAssetReference { get; init; }

    /// <summary>Templates that only developers see, in front of everything else.</summary>
    public AssetReference[] DebugUITemplates { get; init; } = [];
}
