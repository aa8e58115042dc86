using DataStorage;
using Driver;
using Engine.Drawing;
using FeaturePreview;
using Gameplay.LevelFeature;
using Look;
using Services;
using UI;
using UI.Popups;

namespace GameTests.FeaturePreview;

public sealed class FeaturePreviewTests : IDisposable
{
    /// <summary>The name that <see cref="PlayedGame"/> gives to the second of its levels.</summary>
    const string LevelWithoutBoard = "drawn-1";

    readonly PlayedGame _played = new();

    public FeaturePreviewTests() => Data.Configs.FeaturePreviewConfig.InitWithRemote(Config("show-block"));

    GameDriver Game => _played.Driver;

    static FeaturePreviewPopup? Popup => ServiceLocator.UI.TryGet<FeaturePreviewPopup>(ScreenNames.FeaturePreviewPopup);

    public void Dispose() => _played.Dispose();

    [Fact]
    public void EachNewFeatureIsShownOnceBeforeItsLevel()
    {
        // The arrow "aA" points at a block, "1", and at the blade "*" behind it.
        _played.SetLevels(extraMoves: 10, "aA1*");
        _played.Begin();
        var titles = new List<string>();
        while (Game.RunUntil(static () => Popup != null, atMostSeconds: 1))
        {
            var popup = Popup!;
            titles.Add(popup.Object.Find<TitleRibbon>()!.Label.Text);
            Assert.False(Game.App.World.Find<PanControl>()!.Enabled);
            Assert.True(Game.RunUntil(() =>
            {
                Game.Click(popup.Object.Find<PillButton>()!);
                return Popup != popup;
            }, atMostSeconds: 8));
            // The view must have moved to the board while the popup was open.
            var zoom = Game.App.World.Find<ZoomControl>()!;
            Assert.Equal(zoom.Target, zoom.Zoom);
        }
        Assert.Equal([Say("Preview.Block.Title"), Say("Preview.Blade.Title")], titles);
        _played.GoToBoard();
        Assert.True(Game.App.World.Find<PanControl>()!.Enabled);

        Data.Gameplay.Core.ExitGame(restart: true);
        _played.GoToBoard();
        Assert.Empty(_played.Errors);
    }

    [Theory]
    [InlineData("no-such-level")]
    [InlineData(LevelWithoutBoard)]
    public void AFailedDemonstrationDoesNotBlockTheLevel(string demonstration)
    {
        Data.Configs.FeaturePreviewConfig.InitWithRemote(Config(demonstration));
        _played.SetLevels(extraMoves: 10, "aA1", "{}");
        _played.Play();
        Assert.Single(_played.Errors);
        Assert.True(Game.App.World.Find<PanControl>()!.Enabled);
        Assert.False(FeaturesPreviewedDataManager.IsCompleted(LevelFeatureType.Block));
    }

    static string Config(string blockDemonstration) => $$"""
        {"Enabled": true, "DelayBeforeSimulationStart": 0.2, "DelayBetweenRiruvu": 0.2, "FeaturePreviewPairs": [
            {"FeatureKey": "Block", "FeatureLevelName": "{{blockDemonstration}}", "Title": "Preview.Block.Title", "Description": "Preview.Block.Description"},
            {"FeatureKey": "Blade", "FeatureLevelName": "show-blade", "Title": "Preview.Blade.Title", "Description": "Preview.Blade.Description"}
        ]}
        """;
}
