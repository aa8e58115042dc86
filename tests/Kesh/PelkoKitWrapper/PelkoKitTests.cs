using Driver;
using Engine;
using Kesh.Infrastructure.Tools;
using Kesh.Services;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;

namespace KeshTests.PelkoKitWrapper;

public sealed class PelkoKitTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    readonly PelkoKitService _service = new();
    GameDriver _game;

    public PelkoKitTests() => _game = Start();

    public void Dispose()
    {
        _game.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void TheStartCompletesAtOnceUnlessADelayIsConfigured()
    {
        Assert.Equal((EInitState.None, false), (PelkoKit.GetInitState(), _service.IsInitialized()));
        Assert.Equal("v.0.0.0.0", VersionUtils.GetVersionName());
        PelkoKit.init(new());
        Assert.Equal((EInitState.Done, true), (PelkoKit.GetInitState(), _service.IsInitialized()));
        Assert.Equal($"v.{PelkoKit.BuildVersion}", VersionUtils.GetVersionName());

        Restart();
        LocalPublisher.Current.StageSeconds = 0.5f;
        PelkoKit.init(new());
        _game.Run(2.2f);        // completes four stages, the last of which is IDFA
        Assert.Equal((EInitState.IDFA, false), (PelkoKit.GetInitState(), _service.IsInitialized()));
        Assert.True(_game.RunUntil(() => PelkoKit.GetInitState() == EInitState.Done, 1));
    }

    [Fact]
    public void AChangedTextReachesTheGame()
    {
        var updates = 0;
        PelkoKit.init(new() { remoteConfigUpdated = () => updates++ });
        Assert.Equal(("""{"core": 1}""", "", 0), (PelkoKit.gameConfig.config_core, PelkoKit.gameConfig.config_start, updates));
        LocalPublisher.Current.UpdateGameConfig(new() { config_start = "{}" });
        Assert.Equal(("{}", 1), (PelkoKit.gameConfig.config_start, updates));
    }

    [Fact]
    public void TextsAreInThePlayersLanguage()
    {
        // There are no texts in Ukrainian, the first of the player's languages.
        Assert.Equal((AppLanguage.German, "de"), (_service.GetCurrentLanguage(), PelkoKit.GetFullCurrentLanguage()));
        Assert.Equal(("Spielen", "Level 7"), (_service.GetLocalizedString("Play"), PelkoKit.getLocalizedString("Level", 7)));
        Assert.False(_service.HasLocalizedMessage("Nothing"));

        Assert.False(PelkoKit.overrideSystemLanguage(PelkoKitLanguage.Ukrainian));
        var isChanged = false;
        PelkoKit.changeLanguage("en", () => isChanged = true);
        Assert.False(isChanged);
        _game.Step();
        Assert.Equal((true, "Play"), (isChanged, _service.GetLocalizedString("Play")));
        Restart();
        PelkoKit.init(new());
        Assert.Equal(AppLanguage.English, _service.GetCurrentLanguage());

        // If the file of a language can't be read, the English texts stay.
        Assert.True(PelkoKit.overrideSystemLanguage(PelkoKitLanguage.French));
        Assert.Equal("Play", _service.GetLocalizedString("Play"));
    }

    [Theory]
    [InlineData(Conduct.Usual, true, true, 5)]
    [InlineData(Conduct.AtOnce, true, true, 0)]
    [InlineData(Conduct.Slow, true, true, 15)]
    [InlineData(Conduct.Cancelled, true, false, 2.5)]
    [InlineData(Conduct.CutShort, true, false, 2.5)]
    [InlineData(Conduct.Failing, true, false, 0)]
    [InlineData(Conduct.Unavailable, false, false, 0)]
    public void ARewardedAdvertisementReportsItsResultOnce(Conduct conduct, bool isAvailable, bool isWatched, double seconds)
    {
        LocalPublisher.Current.Advertisements.Conduct = conduct;
        var calls = new List<bool>();
        // Raised with true when the advertisement opens, and with false when it closes. The result follows.
        _service.RewardedShownEvent += calls.Add;
        Assert.Equal(isAvailable, _service.IsRewardedAvailable("heart"));
        _service.ShowRewarded("heart", calls.Add);
        Assert.Equal([true], calls);
        var start = Time.RealNow;
        Assert.True(_game.RunUntil(() => calls.Count > 1));
        Assert.Equal(seconds, Time.RealNow - start, 0.1);
        _game.Run(20);
        Assert.Equal([true, false, isWatched], calls);
    }

    [Fact]
    public void OnlyOneAdvertisementIsShownAtATimeAndNoneAfterTheirRemoval()
    {
        var closed = 0;
        Assert.True(_service.ShowInterstitial("win", () => closed++));
        Assert.False(_service.ShowInterstitial("win", () => closed++));
        _game.Run(6);
        Assert.Equal(1, closed);
        _service.EnablePremium();
        Restart();
        Assert.True(_service.IsPremium());
        Assert.False(_service.ShowInterstitial("win", () => closed++));
        Assert.True(_service.IsRewardedAvailable("heart"));
        Assert.Equal(0, _service.GetBackgroundBannerSize());
    }

    /// <summary>The simulated services fail because the views of the advertisement and the payment can't be created.</summary>
    [Fact]
    public void TheGameGetsAnAnswerFromServicesThatThrow()
    {
        static Component Fail() => throw new InvalidOperationException();
        _game.App.Catalogue.RegisterTemplate(IAdvertisementView.Key, Fail);
        _game.App.Catalogue.RegisterTemplate(IPaymentView.Key, Fail);
        LocalPublisher.Current.Events.Written += static _ => throw new InvalidOperationException();
        var answers = new List<object?>();
        Assert.True(_service.ShowInterstitial("win", () => answers.Add("closed")));
        _game.Run(1);
        _service.ShowRewarded("heart", isWatched => answers.Add(isWatched));
        _game.Run(1);
        PelkoKit.PurchaseProduct(new("coins", default), (success, _, error) => answers.Add((success, error?.Type)));
        _game.Run(1);
        Assert.Equal(["closed", false, (false, (PKBillingErrorType?)PKBillingErrorType.Unknown)], answers);
    }

    [Fact]
    public void ReportsAreWrittenToAFileOfLimitedSize()
    {
        var lines = new List<string>();
        LocalPublisher.Current.Events.Written += lines.Add;
        _service.TrackTagEvent("revive", "Level_1", 1, 2, "{\"a\":1}", null);
        Assert.Equal("""{"time":"2026-05-04T12:00:00","event":"revive","tag":"Level_1","param1":1,"param2":2,"extra1":"{\"a\":1}","extra2":null}""", lines[0]);
        Assert.Equal(lines, File.ReadLines(Path.Combine(_game.SaveFolder, "events.log")));

        var longText = new string('x', 100_000);
        for (var i = 0; i < 30; i++)
            _service.TrackScreen(longText);
        // There are two files, each of a megabyte and a part of the last line.
        Assert.InRange(new DirectoryInfo(_game.SaveFolder).GetFiles("events*").Sum(file => file.Length), 1_000_000, 2_300_000);
    }

    [Fact]
    public void TheVersionContainsThePlayersExperiment()
    {
        Assert.Equal(PelkoKit.BuildVersion, _service.GetAppVersion());
        LocalPublisher.Current.RemoteConfig = new() { runtime = new() { segment = 3 } };
        Assert.Equal($"{PelkoKit.BuildVersion}.3", _service.GetAppVersion());
    }

    [Fact]
    public void NoConsentIsNeededIfThatIsUnknown()
    {
        LocalPublisher.Current.IsConsentNeeded = null;
        Assert.False(_service.IsGdprApplicable());
    }

    [Fact]
    public void ASimulatedAdvertisementNeedsTimeToLoad()
    {
        GlobalServiceContainer.Create();
        GlobalServiceContainer.Register(new TimerService());
        var service = new EmptyPelkoKitService();
        Assert.False(service.IsRewardedAvailable(""));      // starts to load one
        _game.Run(1.9f);
        Assert.False(service.IsRewardedAvailable(""));
        _game.Run(0.2f);
        Assert.True(service.IsRewardedAvailable(""));
        var isRewarded = false;
        service.ShowRewarded("", success => isRewarded = success);
        Assert.False(service.IsRewardedAvailable(""));
        _game.Run(0.6f);
        Assert.True(isRewarded);
    }

    GameDriver Start() => new(saveFolder: _folder.FullName, change: platform => (platform with { Languages = ["uk-UA", "de_AT", "en"] })
        .WithContent("config/config_core.json", """{"core": 1}""")
        .WithContent("shop/prices.json", """{"coins": 4.99}""")
        .WithContent("texts/en.json", """{"Play": "Play", "Level": "Level {0}"}""")
        .WithContent("texts/de.json", """{"Play": "Spielen"}""")
        .WithContent("texts/fr.json", "{\"Play\": "));

    void Restart()
    {
        _game.Dispose();
        _game = Start();
    }
}
