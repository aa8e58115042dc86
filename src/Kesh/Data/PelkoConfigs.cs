using Kesh.Configs;

namespace Kesh.Data;

/// <summary>The data assets of the maker's services. They are there once the game has loaded them.</summary>
public sealed class PelkoConfigs
{
    public AudioConfig Audio { get; set; } = null!;
}
