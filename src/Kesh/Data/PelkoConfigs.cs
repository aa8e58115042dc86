using DynamicDebugMenu;
using Kesh.Configs;

namespace Kesh.Data;

/// <summary>The data assets of the shared services. The game loads them at its start.</summary>
public sealed class PelkoConfigs
{
    /// <summary>A game that wants its effects to move otherwise replaces them.</summary>
    public AnimationsConfigBase Animations { get; set; } = new();

    public AudioConfig Audio { get; set; } = null!;
    public UiTemplates Ui { get; set; } = null!;
    public DebugItemsConfig DebugItems { get; set; } = null!;
}
