using System.Globalization;
using DataStorage;
using Driver;
using Engine;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;
using Start;
using UI;

namespace Diary;

/// <summary>Simulates a new player's first week, and returns a diary of it.</summary>
sealed class Week(Person person)
{
    const float EveningMinutes = 25;

    /// <summary>The screens that aren't worth a mention, with an empty name for none.</summary>
    static readonly string[] Usual = ["", ScreenNames.GameScreen, ScreenNames.HomeScreen, ScreenNames.WinScreen1, ScreenNames.WinScreen2];

    readonly List<string> _lines = [];
    readonly Random _random = new(1);

    /// <summary>The events since the last level was won or lost.</summary>
    readonly List<string> _happenings = [];

    /// <summary>How often the player has lost the current level.</summary>
    int _losses;

    public IReadOnlyList<string> Play()
    {
        var folder = Directory.CreateTempSubdirectory("fletch-diary-");
        foreach (var day in person.Evenings)
            PlayEvening(folder.FullName, day);
        folder.Delete(recursive: true);
        return _lines;
    }

    void PlayEvening(string folder, int day)
    {
        using var game = new GameDriver(saveFolder: folder, seed: day) { Clock = { Now = new DateTime(2026, 5, 4, 19, 0, 0).AddDays(day) } }.Begun();
        Log.Lowest = LogLevel.Error;
        // These players spend no money.
        LocalPublisher.Current.Shop.Conduct = Conduct.Cancelled;
        var start = game.Clock.Now;
        var top = "";
        var lastAdvertisement = DateTime.MinValue;
        _lines.Add($"{start:dddd}");
        LocalPublisher.Current.Events.Written += line => Note(JObject.Parse(line), Minute());
        var player = person.Begin(game, _random);
        while (Minute() < EveningMinutes && !HasNoHeart())
        {
            player.Sight = person.SightAfter(_losses);
            player.Act();
            if (!ServiceLocator.IsReady)
                continue;
            var panel = ServiceLocator.UI.TopPanelName;
            if (panel != top && !Usual.Contains(panel))
                _happenings.Add(Path.GetFileNameWithoutExtension(panel));
            top = panel;
            // Videos watched for a reward set this time too, but aren't advertisements in the diary.
            var advertisement = Data.Meta.Ads.LastInterstitial;
            if (advertisement > start && advertisement != lastAdvertisement && !_happenings.LastOrDefault("").StartsWith("watches"))
                _happenings.Add("an advertisement");
            lastAdvertisement = advertisement;
        }
        var boosters = string.Join(", ", Data.Boosters.Data.Select(static booster => $"{booster.Amount} {booster.Type}"));
        AddLine(Minute(), "enough for today");
        _lines.Add($"They stop with {Data.Meta.GoldAmount.Value} gold, {Data.Meta.HeartsAmount.Value} hearts, {boosters}");
        _lines.Add("");

        double Minute() => (game.Clock.Now - start).TotalMinutes;

        // Without a heart, the player stops for the evening.
        static bool HasNoHeart() => ServiceLocator.IsReady && Data.Meta.HeartsAmount.Value == 0 && ServiceLocator.UI.IsShown(ScreenNames.BuyHeartPopup);
    }

    /// <summary>Adds an analytics event of the game to the diary.</summary>
    void Note(JObject report, double minute)
    {
        switch ((string)report["event"]!)
        {
            case "level_completed":
                _losses = 0;
                AddLine(minute, $"level {report["level"]} won, {Data.Meta.GoldAmount.Value} gold");
                break;
            case "level_failed":
                _losses++;
                AddLine(minute, $"level {report["level"]} lost, {Data.Meta.HeartsAmount.Value} hearts");
                break;
            case "soft_outcome":
                _happenings.Add($"pays {report["amount"]} for {report["place"]}");
                break;
            case "stars_outcome":
                _happenings.Add($"a gate opens for {report["param1"]} of {report["param2"]} stars");
                break;
            case "rewarded" when (bool)report["watched"]!:
                _happenings.Add($"watches {report["place"]}");
                break;
        }
    }

    IEnumerable<string> Happenings() => _happenings.CountBy(static what => what).Select(static what => what.Value > 1 ? $"{what.Key} ({what.Value} times)" : what.Key);

    void AddLine(double minute, string what)
    {
        _lines.Add(string.Create(CultureInfo.InvariantCulture, $"{minute,5:0.0}  {what,-36}{string.Join(", ", Happenings())}").TrimEnd());
        _happenings.Clear();
    }
}
