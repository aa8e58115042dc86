using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Look;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Screens;

namespace GameTests.UI.Screens;

public sealed class WinScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();
    readonly List<string> _reports = [];

    public WinScreenTests()
    {
        Data.Configs.Core.InitWithRemote("""
            {"ExtraReward": {"UseMultiplier": true, "CountingType": "Override", "RewardValue": 3}, "LevelRewardData": [{"Reward": 20}], "WinScreenX2ButtonStartLevel": 6}
            """);
        Data.Meta.CurrentLevel.Value = 8;
        Data.Meta.GoldAmount.Value = 100;
        // Five of these coins are left over from an earlier level.
        Data.Meta.GoldNotCollected.Value = 25;
        LocalPublisher.Current.Events.Written += Note;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Checks the gold and its reports: the screen reports the level's gold or that of the video, and the purchase processor all
    /// that it pays out.
    /// </summary>
    [Theory]
    [InlineData("continue", "offer; win 20 of 100; purchase 25 of 100", 125, false)]
    [InlineData("home", "offer; win 20 of 100; purchase 25 of 100", 125, true)]
    // The video triples the 20 coins of this level. Only the 40 that it adds are reported as the win's.
    [InlineData("video", "offer; win 40 of 100; purchase 65 of 100", 165, false)]
    public async Task EachButtonOfTheWinScreenGivesTheGoldOnce(string choice, string reports, int gold, bool goesHome)
    {
        var screen = await Show();
        var closed = 0;
        screen.OnClose += () => closed++;
        Choose(screen, choice);
        // Further clicks must have no effect.
        foreach (var other in new[] { "continue", "home", "video" })
            Choose(screen, other);
        Assert.True(_game.RunUntil(() => closed > 0, atMostSeconds: 3));
        _game.Run(3);
        Assert.Equal((reports, 1), (string.Join("; ", _reports), closed));
        Assert.Equal((gold, 0, goesHome), (Data.Meta.GoldAmount.Value, Data.Meta.GoldNotCollected.Value, Data.Meta.ForceShowHomeScreen));
        Assert.True(screen.IsGone());
    }

    [Theory]
    [InlineData(30, "x2.67")]
    [InlineData(0, null)]
    public async Task AMarkShowsByHowMuchTheVideoMultipliesTheReward(int reward, string? mark)
    {
        Data.Configs.Core.InitWithRemote($$"""{"ExtraReward": {"RewardValue": 50}, "LevelRewardData": [{"Reward": {{reward}}}]}""");
        var screen = await Show();
        Choose(screen, "video");
        _game.Run(1);
        Assert.Equal(mark, screen.Object.Find<Tag>()?.Label.Text);
    }

    [Fact]
    public async Task AfterAFailedVideoThePlayerCanContinue()
    {
        var screen = await Show(Conduct.Failing);
        Choose(screen, "video");
        Assert.Null(screen.Object.Find<AdRewardButton>());
        Assert.Equal(25, Data.Meta.GoldNotCollected.Value);
        Choose(screen, "continue");
        _game.Run(2);
        Assert.Equal(("offer; win 20 of 100; purchase 25 of 100", 125), (string.Join("; ", _reports), Data.Meta.GoldAmount.Value));
    }

    [Fact]
    public async Task AnUnavailableVideoIsNotOffered()
    {
        // After a video, the next one is available only after some minutes.
        Data.Meta.LastRewardedShownTime.Value = App.UtcNow;
        var screen = await Show();
        var button = screen.Object.Find<AdRewardButton>()!;
        Assert.False(button.Interactable);
        // The button must not pulse.
        for (var i = 0; i < 10; i++)
        {
            _game.Run(0.3f);
            Assert.Equal(1, button.Transform.LocalScale.X);
        }
        Assert.Empty(_reports);
    }

    /// <summary>The video would replace the 20 coins of the level by fewer, or triple nothing, or the player is a beginner.</summary>
    [Theory]
    [InlineData("""{"ExtraReward": {"UseMultiplier": false, "CountingType": "Override", "RewardValue": 10}}""", 8)]
    [InlineData("""{"LevelRewardData": [{"Reward": 0}]}""", 8)]
    [InlineData("{}", 5)]
    public async Task AVideoIsOnlyOfferedIfItGivesMore(string rewards, int level)
    {
        Data.Configs.Core.Change(rewards);
        Data.Meta.CurrentLevel.Value = level;
        var screen = await Show();
        Assert.Null(screen.Object.Find<AdRewardButton>());
        Assert.Empty(_reports);
        Choose(screen, "continue");
        _game.Run(2);
        Assert.Equal(125, Data.Meta.GoldAmount.Value);
    }

    [Theory]
    [InlineData(true, 0, "Win.NiceTry", 0)]
    [InlineData(true, 1, "Win.NiceTry", 1)]
    [InlineData(true, 2, "Win.WellDone", 2)]
    [InlineData(true, 3, "Win.Completed", 3)]
    // Without a road map, levels have no stars.
    [InlineData(false, 0, "Win.WellDone", 0)]
    public async Task TheStarsAppearInTurn(bool hasRoadMap, int stars, string title, int expected)
    {
        Data.Configs.RoadMap.InitWithRemote($$"""{"Enable": {{(hasRoadMap ? "true" : "false")}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        var screen = await Show();
        screen.Initialize(stars, piggyBankReward: null);
        var seen = new List<int>();
        for (var i = 0; i < 60; i++)
        {
            _game.Run(0.05f);
            var lit = screen.Object.FindAll<Star>().Count(static star => star.IsLit && star.Transform.LocalScale.X > 0);
            if (seen.LastOrDefault() != lit)
                seen.Add(lit);
        }
        Assert.Equal(Enumerable.Range(1, expected), seen);
        Assert.All(screen.Object.FindAll<Star>(), static star => Assert.True(star.Transform.LocalScale.X is 0 or 1));
        Assert.Single(screen.Object.FindAll<Headline>(), headline => headline.Text == Say(title));
    }

    [Fact]
    public async Task OtherFeaturesShowTheirRewards()
    {
        var screen = await Show();
        var width = WidthOfRewards();
        screen.Initialize(3, piggyBankReward: 7);
        Assert.Contains(screen.Object.FindAll<Label>(), static label => label.Text == "+7");
        Assert.Equal(2 * width, WidthOfRewards());
        // The win screen has a container only for the streak, and shows it when it is asked for.
        Assert.Null(screen.GetContainer("PiggyBankWidget"));
        Assert.NotNull(screen.GetContainer("WinStreakWidgetContainer"));
        Assert.Equal(3 * width, WidthOfRewards());

        float WidthOfRewards() => screen.Object.Find<Gain>()!.Object.Parent!.Rect.Width;
    }

    async Task<WinScreen> Show(Conduct videos = Conduct.AtOnce)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        var screen = await ServiceLocator.UI.Show<WinScreen>(ScreenNames.WinScreen2);
        _game.Run(1);
        return screen;
    }

    /// <summary>Clicks at the position of a button, even if the button is hidden.</summary>
    void Choose(WinScreen screen, string choice)
    {
        _game.Click(screen.Object.FindAll<Button>(inactiveToo: true).Single(button => choice switch
        {
            "video" => button is AdRewardButton,
            "home" => button is SquareButton,
            _ => button.Object.Find<Label>(inactiveToo: true)?.Text == Say("Win.Continue"),
        }));
        _game.Run(0.1f);
    }

    void Note(string line)
    {
        var report = JObject.Parse(line);
        if ((string?)report["event"] == "soft_income")
            _reports.Add($"{report["place"]} {report["amount"]} of {report["total"]}");
        else if (line.Contains("offer"))
            _reports.Add("offer");
    }
}
