using DynamicDebugMenu;
using Kesh.Configs;

namespace Kesh.Data;

/// <summary>The configurations of the shared services, loaded when the game starts.</summary>
public sealed class PelkoConfigs
{
    /// <summary>The settings of shared animations, which a game can replace by its own.</summary>
    public AnimationsConfigBase Animations { get; set; } = new();

    public AudioConfig Audio { get; set; } = null!;
    public UiTemplates Ui { get; set; } = null!;
    public DebugItemsConfig DebugItems { get; set; } = null!;
}
