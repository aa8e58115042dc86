using Engine;

namespace Kesh.Data;

/// <summary>What the maker's libraries keep for themselves. Persistent values need their store first.</summary>
public sealed class PelkoData
{
    static readonly PerGame<PelkoData> Current = new();

    readonly PelkoConfigs _configs = new();
    readonly DebugData _debug = new();

    public static PelkoConfigs Configs => Instance._configs;
    public static DebugData Debug => Instance._debug;

    static PelkoData Instance => Current.Value ?? throw new InvalidOperationException("PelkoData.Create comes first");

    public static void Create() => Current.Value = new();
}
