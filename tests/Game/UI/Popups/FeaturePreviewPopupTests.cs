using DataStorage;
using Driver;
using Engine;
using FeaturePreview;
using Look;
using Services;
using UI;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class FeaturePreviewPopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task ThePopupCanBeClosedAfterTheFirstDemonstration()
    {
        var (popup, scenario) = await Show("aA");       // one free arrow; the capital is its head
        Assert.Equal(Say("Preview.Pipe.Title"), popup.Object.Find<TitleRibbon>()!.Label.Text);
        var close = popup.Object.Find<PillButton>()!;
        _game.Click(close);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.FeaturePreviewPopup));

        Assert.True(_game.RunUntil(() => scenario.Seen));
        _game.Click(close);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.FeaturePreviewPopup));
        Assert.False(Data.Scene.TryGetReference<FeatureRendererComponent>(out _));
        // The demonstration must not continue without the popup.
        using var errors = new LogRecorder(LogLevel.Error);
        _game.Run(5);
        Assert.Empty(errors.Lines);
    }

    [Fact]
    public async Task AStuckDemonstrationCanBeClosed()
    {
        // The two arrows block each other, so the demonstration never ends. After 15 seconds, the popup can be closed all the
        // same.
        var (popup, scenario) = await Show("aABb");
        Assert.True(_game.RunUntil(() => popup.Object.Find<PillButton>()!.CanBeUsed, atMostSeconds: 16));
        Assert.False(scenario.Seen);
    }

    async Task<(FeaturePreviewPopup, BaseFeaturePreviewScenario)> Show(string level)
    {
        var popup = await ServiceLocator.UI.Show<FeaturePreviewPopup>(ScreenNames.FeaturePreviewPopup);
        Assert.True(Data.Configs.FeaturePreviewConfig.TryResolve("Pipe", out var pair));
        var scenario = new SharedPreviewScenario(DrawnLevel.Parse(level));
        popup.Show(scenario, pair!);
        _game.Run(0.5f);
        return (popup, scenario);
    }
}
