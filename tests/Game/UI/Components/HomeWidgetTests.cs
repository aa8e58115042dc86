using Driver;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using UI.Components.Home;

namespace GameTests.UI.Components;

/// <summary>Tests the widgets of the home screen, and saves pictures to out/look/home widgets.</summary>
public sealed class HomeWidgetTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithServices();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ComingLevelsAreListedAboveOneAnother()
    {
        // The offset counts from the middle of the window's lower edge, which is at (540, 0).
        var column = _game.Show(new LevelsRoadMapComponent { StartPointOffset = new(40, 300), Spacing = 250 });
        column.SetupView(level: 7, [EDifficultyType.Default]);
        // Each setup replaces the levels of the one before. The lowest level is the one after this.
        column.SetupView(level: 4, [EDifficultyType.Default, EDifficultyType.Hard, EDifficultyType.SuperHard]);
        column.ReSetupView();
        _game.Step();
        var blocks = column.Object.FindAll<LevelBlockComponent>().ToArray();
        var lines = column.Object.FindAll<LevelProgressLineComponent>().ToArray();
        lines[0].SetFill(0.6f);
        using (var picture = _game.Shot())
            picture.Save("look/home widgets, levels");

        Assert.Equal(["lvl_block_00 5 (580, 300)", "lvl_block_01 6 (580, 550)", "lvl_block_02 7 (580, 800)"], blocks.Select(block =>
            $"{block.Name} {block.Object.FindAll<Label>().Single().Text} ({block.Rect.Middle.X}, {block.Rect.Middle.Y})"));
        Assert.Equal(["lvl_line_00 (580, 425) 250", "lvl_line_01 (580, 675) 250"], lines.Select(line =>
            $"{line.Name} ({line.Rect.Middle.X}, {line.Rect.Middle.Y}) {line.Rect.Height}"));
    }

    [Fact]
    public void AQuestCardOpensTheScreenForTheStateOfTheQuest()
    {
        var calls = new List<string>();
        var card = _game.Show(new QuestPreviewComponent());
        Show("start", new QuestStateStartNewViewParameters("Pond quest", () => calls.Add("start")));
        _game.Click(card.Object.FindAll<PillButton>().Single());
        Show("continue", new QuestStateContinueViewParameters("Pond quest", () => calls.Add("continue"), 0.4f));
        Assert.Equal(0.4f, card.Object.Find<Gauge>()!.FillAmount);
        _game.Click(card.Object.FindAll<PillButton>().Single());
        // The time until the next quest is shown without its days.
        Show("completed", new QuestStateCompletedViewParameters("Next quest", new(days: 1, hours: 5, minutes: 7, seconds: 9)));
        Assert.Equal(["Next quest", "05:07:09"], card.Object.FindAll<Label>().Select(label => label.Text));
        Assert.Equal(["start", "continue"], calls);

        void Show(string name, QuestStateViewParameters parameters)
        {
            card.SetView(parameters, immediate: false);
            _game.Run(1);
            using var picture = _game.Shot();
            picture.Save($"look/home widgets, quest {name}");
        }
    }
}
