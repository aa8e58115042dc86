using Engine;

namespace Kesh.Data;

/// <summary>The data of the shared libraries. It contains persistent values, so create it after their store.</summary>
public sealed class PelkoData
{
    static readonly PerGame<PelkoData> Current = new();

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

    /// <summary>Creates the data, and replaces that of an earlier call.</summary>
    public static void Create() => Current.Value = new();
}
