using Kesh.Configs;
using Kesh.Extensions;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Newtonsoft.Json;
using Data = DataStorage.Data;

namespace Gameplay.Configs;

/// <summary>An avatar, or a frame around it, that the player can choose.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record AvatarOptionData
{
    /// <summary>Whether the option is listed at all.</summary>
    [JsonProperty] public bool Available { get; init; } = true;

    [JsonProperty, RefersTo("avatar")] public string ID { get; init; } = "";

    /// <summary>The level that unlocks the option, unless an event or an offer does; 0 if the player has it from the start.</summary>
    [JsonProperty] public int UnlockLevel { get; init; }

    [JsonProperty, RefersTo("event")] public string? UnlockEventID { get; init; }
    [JsonProperty] public bool UnlockInOffer { get; init; }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed record BadgesOptionData
{
    /// <inheritdoc cref="AvatarOptionData.Available"/>
    [JsonProperty] public bool Available { get; init; } = true;

    [JsonProperty] public string ID { get; init; } = "";

    /// <summary>The level that unlocks the badge; 0 if none does.</summary>
    [JsonProperty] public int UnlockLevel { get; init; }

    /// <summary>The win streak that unlocks the badge; 0 if none does.</summary>
    [JsonProperty("UnlockStreak")] public int WinStreak { get; init; }

    [JsonProperty, RefersTo("event")] public string? UnlockEventID { get; init; }
    [JsonProperty] public bool UnlockInOffer { get; init; }

    /// <summary>Whether the badge is shown before it is unlocked.</summary>
    [JsonProperty] public bool ShowLocked { get; init; }

    /// <summary>The text key of the badge's name.</summary>
    [JsonProperty, TextKey] public string Title { get; init; } = "";
}

/// <summary>A statistic that the profile shows.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record AchievementsOptionData
{
    [JsonProperty] public string ID { get; init; } = "";

    /// <summary>The text key of the statistic's title.</summary>
    [JsonProperty, TextKey] public string Localization { get; init; } = "";

    [JsonProperty("ShowIn")] public AchievementAvailability Availability { get; init; }
    [JsonProperty("AchievementType")] public AchievementType Type { get; init; }

    public string GetAchievementValue() => Statistic?.Value.Grouped() ?? "0";

    /// <summary>Whether the statistic can be shown. Those of events that the game doesn't have are stored as -1.</summary>
    public bool IsAchievementAvailable() => Type switch
    {
        AchievementType.RiruvuEscaped or AchievementType.WinStreak or AchievementType.BestWinStreak or AchievementType.WinRate => true,
        _ => Statistic?.Value >= 0,
    };

    PlayerPrefsInt? Statistic => Type switch
    {
        AchievementType.RiruvuEscaped => Data.Meta.ProfileStatistics.RiruvuEscaped,
        AchievementType.WinStreak => Data.Meta.ProfileStatistics.WinStreak,
        AchievementType.BestWinStreak => Data.Meta.ProfileStatistics.BestWinStreak,
        // In spite of its name, it shows the number of the level.
        AchievementType.WinRate => Data.Meta.CurrentLevel,
        AchievementType.TilesHuntWon => Data.Meta.ProfileStatistics.TilesHuntWon,
        AchievementType.RocketHuntWon => Data.Meta.ProfileStatistics.RocketHuntWon,
        AchievementType.BoatRacesWon => Data.Meta.ProfileStatistics.BoatRacesWon,
        _ => null,
    };
}

/// <summary>The panel of the profile in which a statistic is shown.</summary>
public enum AchievementAvailability { Disabled, PlayerStats, Achievements }

public enum AchievementType : byte
{
    RiruvuEscaped = 0,
    WinStreak = 1,
    BestWinStreak = 2,

    /// <summary>The number of the player's current level.</summary>
    WinRate = 3,

    TilesHuntWon = 100,
    RocketHuntWon = 101,
    BoatRacesWon = 102,
}
