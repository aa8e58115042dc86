using System.Diagnostics.CodeAnalysis;
using Engine;
using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>Groups players by how many levels they have won on their recent active days. The game itself doesn't use the groups.</summary>
public sealed class CohortizationConfig : ConfigWithJson<CohortizationConfig.Data>
{
    /// <summary>
    /// Returns false if there is no configuration, or if it keeps no history: using it would delete the player's stored one.
    /// </summary>
    public bool TryGetConfig([NotNullWhen(true)] out Data? config)
    {
        config = HasConfig && Config.MaxHistoryLength > 0 ? Config : null;
        return config != null;
    }

    /// <summary>Logs everything that is wrong with the groups as one error.</summary>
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
        /// <summary>The minimum number of days with a win; players with fewer are in the default group.</summary>
        [JsonProperty] public int MinActiveDays { get; init; }

        /// <summary>The number of most recent days that count.</summary>
        [JsonProperty] public int MaxActiveDays { get; init; }

        /// <summary>The number of days that the stored history covers.</summary>
        [JsonProperty, Limits(0, 366)] public int MaxHistoryLength { get; init; }

        [JsonProperty] public string DefaultGroupId { get; init; } = "";
        [JsonProperty] public GroupConfig[] Groups { get; init; } = [];
    }

    /// <summary>A group of players, by the average number of levels that they win on a day with a win.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed record GroupConfig
    {
        [JsonProperty] public string Id { get; init; } = "";
        [JsonProperty] public int MinLevelsCount { get; init; }
        [JsonProperty] public int MaxLevelsCount { get; init; }
    }
}
