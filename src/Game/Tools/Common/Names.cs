namespace Tools.Common;

public static class Scenes
{
    public const string Loading = "Loading";
    public const string Game = "Game";
}

/// <summary>The names of the tutorials.</summary>
public static class Tutors
{
    public const string Tap = "tap_tutorial";
    public const string Pinch = "pinch_tutorial";
}

/// <summary>The levels of the expedition.</summary>
public static class LevelNameConstants
{
    public static readonly IReadOnlyList<string> LevelNames =
    [
        "Level_expedition_test",
        "Level_expedition_2",
        "Level_expedition_test_cycled_1",
        "Level_expedition_2_cycled_1",
        "Level_expedition_test_cycled_2",
        "Level_expedition_2_cycled_2",
    ];
}

/// <summary>Tags that objects are found by; the game has none so far.</summary>
public static class Tags;
