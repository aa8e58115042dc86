using DynamicDebugMenu;
using Kesh.Configs;

namespace Kesh.Data;

/// <summary>The data assets of the maker's services. They are there once the game has loaded them.</summary>
public sealed class PelkoConfigs
{
    /// <summary>For the maker's own effects; a game that wants others says so.</summary>
    public AnimationsConfigBase Animations { get; set; } = new();

    public AudioConfig Audio { get; set; } = null!;
    public UiTemplates Ui { get; set; } = null!;
    public DebugItemsConfig DebugItems { get; set; } = null!;
}
