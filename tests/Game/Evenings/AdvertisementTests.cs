using DataStorage;
using Driver;
using PelkoKitWrapper.StandIn;
using Services;
using Services.Ads;
using UI;

namespace GameTests.Evenings;

public sealed class AdvertisementTests(ITestOutputHelper output) : IDisposable
{
    const int FirstLevel = 20, Minutes = 45;

    /// <summary>The shortest times at which advertisements still feel rare, in minutes.</summary>
    const int MinutesBeforeFirst = 10, MinutesBetween = 15;

    const string Advertisement = "advertisement";

    /// <summary>The seconds between two taps, and between two frames.</summary>
    const float ThoughtSeconds = 2.5f, StepSeconds = 0.1f;

    /// <summary>The screens that normally appear between two levels.</summary>
    static readonly string[] UsualScreens = ["", ScreenNames.GameScreen, ScreenNames.HomeScreen, ScreenNames.WinScreen1, ScreenNames.WinScreen2];

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    /// <summary>
    /// The advertisements and screens that appeared without the player asking for them. They are also written to the test's
    /// output.
    /// </summary>
    readonly List<(double Minute, string What)> _seen = [];

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void AdvertisementsAreRareDuringAnEvening()
    {
        ReachLevel();
        PlayEvening();
        output.WriteLine(string.Join('\n', _seen.Select(static entry => $"{entry.Minute:00.0} {entry.What}")));

        var advertisements = MinutesOf(Advertisement);
        Assert.InRange(advertisements.Length, 1, Minutes / MinutesBetween);
        Assert.InRange(advertisements[0], MinutesBeforeFirst, Minutes);
        Assert.All(advertisements.Zip(advertisements[1..]), static pair => Assert.InRange(pair.Second - pair.First, MinutesBetween, Minutes));
        // The warning appears again after each visit to the store, but only before the first advertisement.
        var warnings = MinutesOf(FirstAdsWarningScreen.Key);
        Assert.NotEmpty(warnings);
        Assert.All(warnings, minute => Assert.InRange(minute, MinutesBeforeFirst, advertisements[0]));
    }

    void ReachLevel()
    {
        using var game = new GameDriver(saveFolder: _folder.FullName).WithData().AtLevel(FirstLevel);
        // Neither a gift nor a lack of hearts may interrupt the evening.
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        Data.Meta.InfiniteHeartsExpireDate.Value = game.Clock.Now.AddDays(1);
    }

    void PlayEvening()
    {
        using var game = new GameDriver(saveFolder: _folder.FullName).Begun();
        // A purchase could remove the advertisements.
        LocalPublisher.Current.Shop.Conduct = Conduct.Cancelled;
        var player = new SimulatedPlayer(game, new Random(Seed: 1)) { AvoidsVideos = true };
        var start = game.Clock.Now;
        var (lastScreen, lastAct, lastAdvertisement) = ("", "", DateTime.MinValue);
        while (Minute() < Minutes)
        {
            player.Act();
            for (var secondsLeft = ThoughtSeconds; secondsLeft > 0; secondsLeft -= StepSeconds)
                game.Step(StepSeconds);
            if (!ServiceLocator.IsReady)
                continue;
            var screen = ServiceLocator.UI.TopPanelName;
            // A screen that appears after a press on a button was asked for.
            var isAskedFor = player.LastAct != lastAct && player.LastAct.StartsWith("pressed");
            if (screen != lastScreen && !UsualScreens.Contains(screen) && (!isAskedFor || screen == FirstAdsWarningScreen.Key))
                _seen.Add((Minute(), screen));
            if (Data.Meta.Ads.LastInterstitial != lastAdvertisement)
                _seen.Add((Minute(), Advertisement));
            (lastScreen, lastAct, lastAdvertisement) = (screen, player.LastAct, Data.Meta.Ads.LastInterstitial);
        }

        double Minute() => (game.Clock.Now - start).TotalMinutes;
    }

    double[] MinutesOf(string what) => [.. _seen.Where(entry => entry.What == what).Select(static entry => entry.Minute)];
}
