using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Saving;
using Infrastructure.JsonLevel;
using PelkoKitWrapper.StandIn;

namespace Services.AssetLoader;

/// <summary>
/// Downloads the levels that aren't installed with the game. A group has the configured levels with its label, and its address in
/// "groups.json" is that of the folder with their files. The shipped game has no such file, and downloads nothing.
/// </summary>
public sealed class LevelGroups
{
    readonly Dictionary<string, string> _addresses = ReadAddresses();
    readonly Lazy<KeyValueStore> _downloads = new(static () => App.Current.OpenStore("downloads", isCache: true));

    /// <summary>Returns the address of each group by its label.</summary>
    public static Dictionary<string, string> ReadAddresses() => LenientJson.ReadContent<Dictionary<string, string>>("groups.json") ?? [];

    /// <summary>Returns the names of all levels with this label.</summary>
    public static string[] LevelsOf(string label) =>
    [
        .. Data.Configs.Levels.GetAllLevelData().Concat(Data.Configs.GoldenPoolLevels.GetAllLevelData())
            .Where(level => level.Label == label).Select(static level => level.LevelName).Distinct(),
    ];

    /// <summary>Returns the share of a group's levels that can be played now; 0 if it has no levels.</summary>
    public float ShareOf(string label) => LevelsOf(label) is { Length: > 0 } levels ? (float)levels.Count(IsThere) / levels.Length : 0;

    /// <summary>Downloads the missing levels of a group. Those that have arrived before an error are kept.</summary>
    public async Task Download(string label, CancellationToken cancellation)
    {
        var levels = LevelsOf(label);
        if (levels.Length == 0 || _addresses.GetValueOrDefault(label) is not { } folder)
            throw new KeyNotFoundException("No locations found");
        foreach (var level in levels.Where(level => !IsThere(level)))
        {
            // Characters such as "#" have another meaning in an address, but not in a path.
            var name = folder.Contains("://") ? Uri.EscapeDataString(level) : level;
            var address = $"{folder.TrimEnd('/')}/{name}.json";
            var json = await RemoteFile.ReadText(address, cancellation);
            if (LevelFile.FindFault(json) is { } fault)
                throw new InvalidDataException($"{address}: {fault}");
            _downloads.Value.SetString(level, json);
        }
    }

    /// <summary>Returns whether a level can be played, and adds it to the catalogue if it has been downloaded.</summary>
    bool IsThere(string level)
    {
        var catalogue = App.Current.Catalogue;
        if (!catalogue.Has(level) && _downloads.Value.Has(level))
            catalogue.RegisterAsset(level, () => new JsonGameLevelData { jsonString = _downloads.Value.GetString(level) }.Object);
        return catalogue.Has(level);
    }
}
