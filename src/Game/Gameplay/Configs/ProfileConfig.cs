using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>The options and statistics of the player's profile.</summary>
public sealed class ProfileConfig : ConfigWithJson<ProfileConfig.Data>
{
    public bool Enabled => Config.Enabled;
    public bool BadgesEnabled => Config.BadgesEnabled;
    public bool AchievementsEnabled => Config.AchievementsEnabled;
    public bool StatsEnabled => Config.StatsEnabled;
    public bool FramesEnabled => Config.FramesEnabled;
    public int UnlockLevel => Config.UnlockLevel;
    public int TutorialLevel => Config.TutorialLevel;
    public AvatarOptionData[] AvatarIconOptionDatas => Config.AvatarIconOptionDatas;
    public AvatarOptionData[] AvatarFrameOptionDatas => Config.AvatarFrameOptionDatas;
    public BadgesOptionData[] BadgeOptionData => Config.BadgeOptionDatas;
    public AchievementsOptionData[] AchievementsOptionData => Config.AchievementsOptionDatas;

    // The limits for the length of the player's name, in characters.
    public int NameMinLength { get; init; } = 3;
    public int NameMaxLength { get; init; } = 12;
    public AvatarSpriteStorage AvatarSpriteStorage { get; init; } = new();

    /// <summary>Logs everything that is wrong with the lists and their pictures as one error.</summary>
    public void VerifySettings() => SettingsReport.Write(FindFaults());

    public IReadOnlyCollection<string> FindFaults() => new ProfileConfigCheck(this).Faults;

    [JsonObject(MemberSerialization.OptIn)]
    public sealed record Data
    {
        [JsonProperty] public bool Enabled { get; init; }
        [JsonProperty] public bool BadgesEnabled { get; init; }
        [JsonProperty] public bool AchievementsEnabled { get; init; }
        [JsonProperty] public bool StatsEnabled { get; init; }
        [JsonProperty] public bool FramesEnabled { get; init; }

        /// <summary>The first level with a profile.</summary>
        [JsonProperty] public int UnlockLevel { get; init; }

        /// <summary>Has no effect: the profile has no tutorial.</summary>
        [JsonProperty] public int TutorialLevel { get; init; }

        [JsonProperty] public AvatarOptionData[] AvatarIconOptionDatas { get; init; } = [];
        [JsonProperty] public AvatarOptionData[] AvatarFrameOptionDatas { get; init; } = [];

        // Existing configurations use these other names.
        [JsonProperty("BadgesIconOptionData")] public BadgesOptionData[] BadgeOptionDatas { get; init; } = [];
        [JsonProperty("AchievementsFrameOptionDatas")] public AchievementsOptionData[] AchievementsOptionDatas { get; init; } = [];
    }
}
