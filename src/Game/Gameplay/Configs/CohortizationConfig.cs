using System.Diagnostics.CodeAnalysis;
using Engine;
using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>Groups of players by how much they have played of late.</summary>
public sealed class CohortizationConfig : ConfigWithJson<CohortizationConfig.Data>
{
    /// <summary>False while there is none. One without a history isn't either: it would cost the player theirs.</summary>
    public bool TryGetConfig([NotNullWhen(true)] out Data? config)
    {
        config = HasConfig && Config.MaxHistoryLength > 0 ? Config : null;
        return config != null;
    }

    /// <summary>Tells in one error what is wrong with the groups.</summary>
    public void VerifySettings() => SettingsReport.Write(HasConfig ? FindFaults() : []);

    public IReadOnlyCollection<string> FindFaults()
    {
        var faults = new List<string>();
        if (Config.MaxHistoryLength < Config.MaxActiveDays)
            faults.Add("Max active days can't be greater than Max History length!");
        if (Config.MaxActiveDays < Config.MinActiveDays)
            faults.Add("Min active days can't be greater than Max active days!");
        if (!Config.Groups.Any(group => group.Id == Config.DefaultGroupId))
            faults.Add("DefaultGroupId incorrect, no one groups have the same Id!");

        var seen = new HashSet<string>();
        foreach (var group in Config.Groups)
        {
            if (group.Id.Length == 0)
            {
                faults.Add("Group list has group with empty id");
                continue;
            }
            if (!seen.Add(group.Id))
                faults.Add($"Group list has duplicated group id {group.Id}");
            if (group.MaxLevelsCount < group.MinLevelsCount)
                faults.Add("Min levels count can't be more than Max levels count!");
        }
        return faults;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed record Data
    {
        /// <summary>Days with a won level below which nothing is said about a player.</summary>
        [JsonProperty] public int MinActiveDays { get; init; }

        /// <summary>How many of the last days count.</summary>
        [JsonProperty] public int MaxActiveDays { get; init; }

        /// <summary>How many days are remembered.</summary>
        [JsonProperty, Limits(0, 366)] public int MaxHistoryLength { get; init; }

        [JsonProperty] public string DefaultGroupId { get; init; } = "";
        [JsonProperty] public GroupConfig[] Groups { get; init; } = [];
    }

    /// <summary>Players who win this many levels on a day on which they play.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed record GroupConfig
    {
        [JsonProperty] public string Id { get; init; } = "";
        [JsonProperty] public int MinLevelsCount { get; init; }
        [JsonProperty] public int MaxLevelsCount { get; init; }
    }
}
