using Engine;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using Kesh.Configs;
using LavaQuestEvent;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services.AssetLoader;
using Data = DataStorage.Data;

namespace Tools.Content;

/// <summary>Finds mistakes in the game's content. The configurations must be loaded first.</summary>
public static class ContentCheck
{
    /// <summary>The delay before the check, in seconds. By then, the first screen is visible.</summary>
    const float SecondsUntilStart = 3;

    /// <summary>The content folders that have been checked. A process can run several games, as the tests do.</summary>
    static readonly HashSet<string> CheckedFolders = [];

    /// <summary>Returns all mistakes in the content.</summary>
    public static IReadOnlyList<ContentFault> Run() => [.. Steps().SelectMany(static faults => faults), .. Boards()];

    /// <summary>Returns the mistakes in the texts of the current configurations.</summary>
    public static IReadOnlyList<ContentFault> CheckConfigurations() => [.. Configurations(new()).SelectMany(static faults => faults)];

    /// <summary>
    /// Logs all mistakes except those in levels. Spreads the work over several frames, and checks each content folder only once.
    /// </summary>
    public static async Task RunBesideTheGame()
    {
        await Wait.RealSeconds(SecondsUntilStart);
        if (!CheckedFolders.Add(App.Current.Platform.ContentFolder))
            return;
        foreach (var faults in Steps())
        {
            foreach (var fault in faults)
                Log.Error(fault.ToString());
            await Wait.Frame();
        }
    }

    /// <summary>Checks everything except levels. Each step is short enough for one frame.</summary>
    static IEnumerable<IReadOnlyList<ContentFault>> Steps()
    {
        var known = new KnownNames();
        foreach (var faults in Configurations(known))
            yield return faults;
        // Some references of configurations aren't in their texts but in code, such as those to templates. The products have none, and
        // would only repeat the faults of their text.
        var configs = Data.Configs.GetType().GetProperties().Select(property => property.GetValue(Data.Configs)!);
        foreach (var config in configs.Where(config => config != Data.Configs.Purchase))
            yield return ReferenceCheck.Run(config.GetType().Name, config, known);
        yield return
        [
            .. LevelGroups.ReadAddresses().Keys.Except(new LevelsAssetCollector().CollectAssets())
                .Select(static group => new ContentFault("groups.json", group, "nobody gets this group, as config_assetPreload.json doesn't name it")),
        ];
        yield return LanguageFaults();
        foreach (var file in App.Current.Content.List(LocalTexts.Folder, ".json"))
            yield return TextCheck.CheckSyntax(file, App.Current.Content.ReadText(file));
        yield return PriceCheck.Run(Data.Configs.Purchase.Purchases.Products);
        const string Pace = AdvertisementPace.File;
        if (App.Current.Content.Has(Pace))
        {
            yield return TextCheck.Run(Pace, App.Current.Content.ReadText(Pace), typeof(AdvertisementPace), Json.ForConfigurations([]));
            yield return ReferenceCheck.Run(Pace, AdvertisementPace.Read(), known);
        }
    }

    static IEnumerable<IReadOnlyList<ContentFault>> Configurations(KnownNames known)
    {
        foreach (var (config, name) in PelkoKitInit.ConfigsWithTexts)
        {
            var file = $"config/{name}.json";
            var text = (string)typeof(PelkoKitGameConfig).GetProperty(name)!.GetValue(PelkoKit.gameConfig)!;
            yield return text.Length > 0 ? TextCheck.Run(file, text, config.Data.GetType(), config.JsonSettings) : [new(file, "", "the file is missing or empty")];
            yield return ReferenceCheck.Run(file, config.Data, known);
        }
        yield return ToFaults(Data.Configs.EventSchedule, Data.Configs.EventSchedule.FindFaults(IsEvent));
        yield return ToFaults(Data.Configs.LavaEventConfig, Data.Configs.LavaEventConfig.FindFaults(Data.Configs.EventSchedule));
        yield return ToFaults(Data.Configs.RewardedConfig, Data.Configs.RewardedConfig.FindFaults());
        yield return ToFaults(Data.Configs.RoadMap, Data.Configs.RoadMap.FindFaults());
        yield return ToFaults(Data.Configs.Profile, Data.Configs.Profile.FindFaults());
        yield return ToFaults(Data.Configs.Cohortization, Data.Configs.Cohortization.FindFaults());
        yield return ToFaults(Data.Configs.Purchase, Data.Configs.Purchase.FindFaults());
        yield return ToFaults(Data.Configs.StoreConfig, Data.Configs.StoreConfig.FindFaults(Data.Configs.StoreVisual));
        yield return ToFaults(Data.Configs.StoreItemsConfig, Data.Configs.StoreItemsConfig.FindFaults(Data.Configs.StoreVisual, Data.Configs.Purchase));
    }

    static IReadOnlyList<ContentFault> LanguageFaults()
    {
        string[] files = [.. App.Current.Content.List(LocalTexts.Folder, ".json")], known = [.. Languages.All.Keys.Select(LocalTexts.FileOf)];
        return
        [
            .. files.Except(known).Select(static file => new ContentFault(file, "", "the game doesn't know this language: add it to Languages.cs")),
            .. known.Except(files).Select(static file => new ContentFault(file, "", "there is no such file")),
        ];
    }

    static bool IsEvent(string type, string id) => type == LavaEventServiceInstaller.EVENT_TYPE_KEY && Data.Configs.LavaEventConfig.Data.Events.ContainsKey(id);

    static IEnumerable<ContentFault> Boards()
    {
        foreach (var file in App.Current.Content.List("levels", ".json"))
            if (LevelFile.FindFault(App.Current.Content.ReadText(file)) is { } fault)
                yield return new(file, "", fault);
    }

    static IReadOnlyList<ContentFault> ToFaults(IRemoteConfig config, IEnumerable<string> reasons) =>
        [.. reasons.Select(reason => new ContentFault(config.GetType().Name, "", reason))];
}
