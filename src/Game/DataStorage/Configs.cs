using DynamicDebugMenu;
using Gameplay.Configs;
using Kesh.Configs;
using Kesh.Data;

namespace DataStorage;

/// <summary>The game's configurations. They are there once the start has loaded them, and stay the same objects.</summary>
public sealed class Configs
{
    public AssetPreloadConfig AssetPreloadConfig { get; set; } = null!;
    public LevelsConfig Levels { get; set; } = null!;
    public GoldenPoolLevelsConfig GoldenPoolLevels { get; set; } = null!;
    public LevelsFlipConfig LevelsFlipInfo { get; set; } = null!;
    public CoreConfig Core { get; set; } = null!;
    public CameraConfig Camera { get; set; } = null!;
    public StartConfig Start { get; set; } = null!;
    public BoostersConfig Boosters { get; set; } = null!;
    public InputConfig Input { get; set; } = null!;
    public LevelFeaturesConfig LevelFeaturesConfig { get; set; } = null!;
    public RoadMapConfig RoadMap { get; set; } = null!;

    // The maker's.
    public AudioConfig Audio => PelkoData.Configs.Audio;
    public DebugItemsConfig DebugItems => PelkoData.Configs.DebugItems;
    public UiTemplates Ui => PelkoData.Configs.Ui;
}
