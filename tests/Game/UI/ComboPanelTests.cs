using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay;
using Gameplay.Sequence.StartElement;
using Kesh.Services;
using Look;
using PelkoCombo;
using Services;
using UI;
using UI.Screens;

namespace GameTests.UI;

public sealed class ComboPanelTests : IDisposable
{
    /// <summary>The height of the panel above the board in a tall window, in canvas units. Arrows are always below it.</summary>
    const float UpperPanelHeight = 322;

    readonly BoardGame _board = new();

    static ComboPresenter Presenter => LocalServiceContainer.Get<ComboComponentsProvider>()!.Presenter!;

    public void Dispose() => _board.Dispose();

    [Fact]
    public async Task TheComboPanelAppearsCountsAndFadesInEveryWindow()
    {
        var faults = new List<string>();
        foreach (var (width, height) in ((int, int)[])[(1080, 1920), (400, 1000), (600, 600), (960, 540)])
        {
            _board.Driver.Resize(width, height);
            var combo = await Begin();
            var panel = _board.Driver.App.World.FindAll<ComboPanel>().Single();
            using var pictures = new PictureRows();
            for (var count = 1; count <= 26; count++)
            {
                combo.Set(count);
                // A combo starts with 6 hits. 16 and 26 belong to its second and third stage.
                if (count is not (6 or 7 or 16 or 26))
                    continue;
                Watch(pictures, panel, faults, frames: 6);
                Assert.Contains(panel.Object.FindAll<Label>(), label => label.Text == $"{count}");
            }
            // The combo is lost after 2 seconds without a hit.
            Watch(pictures, panel, faults, frames: 16, secondsBetween: 0.15f);
            pictures.Save($"combo-{width}");
            Assert.Empty(panel.Object.FindAll<ComboView>());
            Presenter.Dispose();
            LocalServiceContainer.Get<ComboComponentsProvider>()!.Reset();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public async Task ArrowsThatLeaveCountUntilABlockedOneIsTapped()
    {
        var combo = await Begin();
        _board.Play("aA.\nbB.\ncCd\n..D");
        _board.Tap("AB");
        Assert.Equal(2, combo.CurrentValue);
        _board.Tap("C");
        Assert.Equal(0, combo.CurrentValue);
    }

    [Fact]
    public async Task AComboRestartedAtOnceIsVisible()
    {
        var combo = await Begin();
        combo.Set(6);
        _board.Driver.Run(0.5f);
        combo.Reset();
        _board.Driver.Run(0.1f);
        combo.Set(6);
        _board.Driver.Run(0.5f);
        Assert.Equal(1, _board.Driver.App.World.FindAll<ComboView>().Single().Object.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public async Task AComboCanReachAStageThatIsAddedDuringTheLevel()
    {
        var combo = await Begin();
        Data.Configs.ComboConfig.InitWithRemote("""{"Enabled": true, "Stages": [{}, {}, {}, {"Delta": 1000, "Timeout": 2}]}""");
        combo.Set(6);
        Assert.Equal(3, combo.StageIndex);
        Assert.Single(_board.Driver.App.World.FindAll<ComboView>());
    }

    [Fact]
    public void ABarOfSeveralImagesFillsThemInTurn()
    {
        Image[] images = [new(), new(), new(), new()];
        _board.Driver.Show(new CompositeProgressBar { Images = images, Children = images }).Report(0.6f);
        Assert.Equal([1, 1, 0.4f, 0], images.Select(static image => MathF.Round(image.FillAmount, 2)));
    }

    void Watch(PictureRows pictures, ComboPanel panel, List<string> faults, int frames, float secondsBetween = 0.05f)
    {
        pictures.BeginRow();
        for (var i = 0; i < frames; i++)
        {
            _board.Driver.Run(secondsBetween);
            using var picture = _board.Driver.Shot();
            using var upper = new SkiaSharp.SKBitmap();
            // The panel is at the upper left, or at half the height beside the board.
            var top = WindowShape.IsWide ? Display.Height / 2 : 0;
            picture.ExtractSubset(upper, SkiaSharp.SKRectI.Create(0, top, (int)(500 * Canvas.PixelsPerUnit), (int)(450 * Canvas.PixelsPerUnit)));
            pictures.Add(upper);
            if (panel.Current is { } view && IsOverArrows(view.Rect))
                faults.Add($"it reaches the arrows in {Display.Width} x {Display.Height}");
        }
    }

    static bool IsOverArrows(RectTransform view)
    {
        var middle = view.Middle / Canvas.PixelsPerUnit;
        return WindowShape.IsWide
            ? middle.X + view.Width / 2 > WindowShape.BesideBoard
            : Display.Height / Canvas.PixelsPerUnit - middle.Y + view.Height / 2 > UpperPanelHeight;
    }

    async Task<Combo> Begin()
    {
        _board.Play("aAbBcC");
        // The combo is unlocked by this level.
        Data.Meta.CurrentLevel.Value = 10;
        Data.Configs.ComboConfig.InitWithRemote("""
            {
                "Enabled": true, "MinHitsToStart": 6, "TimeToStart": 1.2,
                "Stages": [{"Delta": 9, "Timeout": 2}, {"Delta": 10, "Timeout": 2}, {"Delta": 1000, "Timeout": 2}]
            }
            """);
        if (!ServiceLocator.UI.IsShown(ScreenNames.GameScreen))
        {
            LocalServiceContainer.Register(new ComboComponentsProvider());
            LocalServiceContainer.Register(new ComboController());
            await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen);
        }
        new InitializeComboElement().Start([]);
        _board.Driver.Step();
        return Presenter.ComboSource;
    }
}
