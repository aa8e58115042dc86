using Engine;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using Kesh.Configs;
using Data = DataStorage.Data;

namespace Tools.Content;

/// <summary>
/// Looks through what the game is made of beside its code, once the configurations have their texts. What later work brings
/// is expected to be missing: <see cref="ExpectedGaps"/> lists it.
/// </summary>
public sealed class ContentCheck
{
    /// <summary>By then the first screen stands.</summary>
    const float SecondsUntilStart = 3;

    readonly KnownNames _known = new();
    readonly HashSet<string> _gaps = [];

    ContentCheck() { }

    /// <summary>What is missing as expected.</summary>
    public IReadOnlyCollection<string> Gaps => _gaps;

    public IReadOnlyList<ContentFault> Faults { get; private set; } = [];

    /// <summary>Checks everything at once.</summary>
    public static ContentCheck Run()
    {
        var check = new ContentCheck();
        check.Faults = [.. check.Steps().Concat(Boards()).SelectMany(check.WithoutGaps), .. check.FilledGaps()];
        return check;
    }

    /// <summary>Tells the log of every fault but those of the boards, a little in each frame: nobody has to wait for it.</summary>
    public static async Task RunBesideTheGame()
    {
        await Wait.RealSeconds(SecondsUntilStart);
        var check = new ContentCheck();
        foreach (var faults in check.Steps())
        {
            foreach (var fault in check.WithoutGaps(faults))
                Log.Error(fault.ToString());
            await Wait.Frame();
        }
        foreach (var gap in check.Gaps)
            Log.Info($"Still to come: {gap}");
    }

    /// <summary>Each step takes a moment.</summary>
    IEnumerable<IReadOnlyList<ContentFault>> Steps()
    {
        foreach (var (config, text) in PelkoKitInit.ConfigsWithTexts)
        {
            var file = $"config/{text}.json";
            yield return App.Current.Content.Has(file)
                ? TextCheck.Run(file, App.Current.Content.ReadText(file), config)
                : [new(file, "", "there is no such file")];
            yield return ReferenceCheck.Run(file, config.Data, _known);
        }
        foreach (var config in Data.Configs.GetType().GetProperties().Select(config => config.GetValue(Data.Configs)!))
            yield return ReferenceCheck.Run(config.GetType().Name, config, _known);
        yield return OwnFindings(Data.Configs.Profile, Data.Configs.Profile.FindFaults());
        yield return OwnFindings(Data.Configs.Cohortization, Data.Configs.Cohortization.FindFaults());
        yield return OwnFindings(Data.Configs.StoreConfig, Data.Configs.StoreConfig.FindFaults(Data.Configs.StoreVisual));
        yield return OwnFindings(Data.Configs.StoreItemsConfig, Data.Configs.StoreItemsConfig.FindFaults(Data.Configs.StoreVisual, Data.Configs.Purchase));
    }

    static IEnumerable<IReadOnlyList<ContentFault>> Boards()
    {
        foreach (var file in App.Current.Content.List("levels", ".json"))
            yield return CheckBoard(file);
    }

    static IReadOnlyList<ContentFault> CheckBoard(string file)
    {
        try
        {
            LevelFile.Read(file, App.Current.Content.ReadText(file));
            return [];
        }
        catch (InvalidDataException error)
        {
            return [new(file, "", error.InnerException!.Message)];
        }
    }

    static IReadOnlyList<ContentFault> OwnFindings(IRemoteConfig config, IEnumerable<string> findings) =>
        [.. findings.Select(finding => new ContentFault(config.GetType().Name, "", finding))];

    IEnumerable<ContentFault> WithoutGaps(IEnumerable<ContentFault> faults)
    {
        foreach (var fault in faults)
            if (fault.Missing is { } name && ExpectedGaps.Names.Contains(name))
                _gaps.Add(name);
            else
                yield return fault;
    }

    IEnumerable<ContentFault> FilledGaps() =>
        ExpectedGaps.Names.Except(_gaps).Select(gap => new ContentFault(nameof(ExpectedGaps), "", $"\"{gap}\" is there now: take it off"));
}
