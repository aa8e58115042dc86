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

/// <summary>The names of the levels of an expedition, which the game doesn't have yet.</summary>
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

/// <summary>Tags for finding scene objects. The game doesn't use any yet.</summary>
public static class Tags;
