using Engine;

namespace Kesh.Data;

/// <summary>The data of the shared libraries. It holds persistent values, so their store comes first.</summary>
public sealed class PelkoData
{
    static readonly PerGame<PelkoData> Current = new();

    // Each reads its part of the store as it is made, in this order.
    readonly PelkoConfigs _configs = new();
    readonly DebugData _debug = new();
    readonly PelkoSettings _settings = new();
    readonly PelkoMeta _meta = new();
    readonly PelkoScene _scene = new();

    public static PelkoConfigs Configs => Instance._configs;
    public static DebugData Debug => Instance._debug;
    public static PelkoSettings Settings => Instance._settings;
    public static PelkoMeta Meta => Instance._meta;
    public static PelkoScene Scene => Instance._scene;

    static PelkoData Instance => Current.Value ?? throw new InvalidOperationException("PelkoData.Create comes first");

    /// <summary>Replaces what was there before.</summary>
    public static void Create() => Current.Value = new();
}
