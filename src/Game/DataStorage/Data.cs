using Engine;
using Gameplay.Configs;

namespace DataStorage;

/// <summary>
/// Gives access to the game's configurations, the player's progress and the state of the current level. Created once, after the
/// data of the shared libraries.
/// </summary>
public sealed class Data
{
    static readonly PerGame<Data> Current = new();

    // Each constructor reads its saved values from the store.
    readonly Configs _configs = new();
    readonly Settings _settings = new();
    readonly Meta _meta = new();
    readonly Gameplay _gameplay = new();
    readonly Scene _scene = new();
    readonly Boosters _boosters = new();
    readonly Messages _messages = new();
    readonly DebugData _debug = new();
    readonly Preloads _preloads = new();
    readonly Events _events = new();
    readonly LeaderBoardData _leaderBoardData = new();
    readonly Purchases _purchases = new();

    public static Configs Configs => Instance._configs;
    public static Settings Settings => Instance._settings;
    public static Meta Meta => Instance._meta;
    public static Gameplay Gameplay => Instance._gameplay;
    public static Scene Scene => Instance._scene;
    public static Boosters Boosters => Instance._boosters;
    public static Messages Messages => Instance._messages;
    public static DebugData Debug => Instance._debug;
    public static Preloads Preloads => Instance._preloads;
    public static Events Events => Instance._events;
    public static LeaderBoardData LeaderBoardData => Instance._leaderBoardData;
    public static Purchases Purchases => Instance._purchases;
    public static FirstAdsWarningConfig FirstAds => Configs.FirstAdsWarning;

    static Data Instance => Current.Value ?? throw new InvalidOperationException("Data.Create comes first");

    /// <summary>Creates the data unless it exists.</summary>
    public static void Create() => Current.Value ??= new();

    /// <summary>
    /// Returns whether <see cref="Create"/> has been called. Check this in code that can run before the start has loaded the data.
    /// </summary>
    public static bool IsReady() => Current.Value != null;
}
