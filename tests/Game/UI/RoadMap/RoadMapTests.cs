using System.Numerics;
using DataStorage;
using Driver;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Sequence.StartElement;
using Look;
using Services;
using UI.RoadMap;
using Display = Engine.Display;

namespace GameTests.UI.RoadMap;

/// <summary>Tests the road map as shown on the home screen. Each stage has ten levels.</summary>
public sealed class RoadMapTests : IDisposable
{
    /// <summary>Longer than a level takes to grow or shrink when another one is chosen.</summary>
    const float ResizeSeconds = 0.2f;

    static readonly (int Width, int Height)[] Shapes = [(540, 960), (1080, 1920), (400, 1000), (600, 600), (1920, 1080)];

    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly Area _parent = new() { Place = Place.Column(top: 190, bottom: 342) };

    public RoadMapTests()
    {
        Data.Configs.RoadMap.InitWithRemote("""
            {"RoadMapStageData": [{"CountLevels": 10, "PriceUnlock": 15}, {"CountLevels": 10, "PriceUnlock": 16}, {"CountLevels": 10, "PriceUnlock": 40}]}
            """);
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{}]}""");
        ServiceLocator.UI.Canvas.Add(new Lake { Children = [_parent] });
    }

    static RoadMapService Map => ServiceLocator.RoadMapService;
    static RoadMapData Progress => Data.Meta.RoadMapData;

    /// <summary>The levels on the map, from the highest to the lowest.</summary>
    List<LevelBlock> Blocks => _parent.Object.FindAll<LevelBlock>();

    /// <summary>The numbers of the levels with the ring that marks the chosen level.</summary>
    IEnumerable<string> Chosen => Blocks.Where(static block => block.Ring.Transform.LocalScale.X > 0).Select(static block => block.Number.Text);

    public void Dispose() => _game.Dispose();

    /// <summary>Also saves pictures to out/roadmap.</summary>
    [Fact]
    public void TheMapOpensAtTheSelectedLevelInAllWindows()
    {
        Data.Configs.Levels.InitWithRemote("""
            {"RepeatLevelsFrom": 0, "Levels": [{}, {"Difficulty": "Hard"}, {"LoseCondition": "Time"}, {}, {}, {"Difficulty": "SuperHard"}, {}]}
            """);
        Open(currentLevel: 27);
        using var pictures = new PictureRows();
        foreach (var isDark in new[] { true, false })
        {
            Theme.Set(isDark);
            pictures.BeginRow();
            foreach (var (width, height) in Shapes)
            {
                _game.Resize(width, height);
                Map.Init(_parent.Rect, withAnimation: false);
                _game.Run(0.5f);
                using var picture = _game.Shot();
                pictures.Add(picture);
                var middle = GameDriver.MiddleOf(Block(27));
                Assert.Equal((Display.Width / 2, (int)_parent.Rect.Middle.Y), ((int)middle.X, (int)middle.Y));
            }
        }
        pictures.Save("roadmap/shapes");
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void ScrollingSelectsTheLevelNearestToTheMiddleIfItIsUnlocked(int width, int height)
    {
        _game.Resize(width, height);
        Open(currentLevel: 23);
        var view = _parent.Object.Find<ScrollView>()!;
        for (view.Position = 1; view.Position > 0; view.Position -= 0.003f)
        {
            _game.Step();
            var nearest = Blocks.MinBy(block => MathF.Abs(GameDriver.MiddleOf(block).Y - _parent.Rect.Middle.Y))!;
            Assert.Equal(Math.Min(int.Parse(nearest.Number.Text), 23), Progress.ViewLevel);
        }
        _game.Run(ResizeSeconds);
        Assert.Equal(["21"], Chosen);
        Assert.True(Map.IsReplayLevel());

        // The button leads back to the newest level, and then disappears.
        _game.Click(_parent.Object.Find<SquareButton>()!);
        _game.Run(0.6f);
        Assert.Equal((23, null), (Progress.ViewLevel, _parent.Object.Find<SquareButton>()));
        Assert.Equal(_parent.Rect.Middle.Y, GameDriver.MiddleOf(Block(23)).Y, 1f);
    }

    [Fact]
    public void TheMapScrollsByWheelDragAndClickOnALevel()
    {
        _game.Resize(1000, 960);
        Open(currentLevel: 28);
        _game.Wheel(new(30, 500), -2);
        _game.Run(1);
        Assert.Equal(26, Progress.ViewLevel);

        var before = GameDriver.MiddleOf(Block(26));
        _game.Press(before);
        // The first movement starts the drag. From then on, the map moves as far as the pointer.
        _game.Move(before + new Vector2(0, 11));
        var held = GameDriver.MiddleOf(Block(26));
        _game.Move(before + new Vector2(0, 211));
        Assert.Equal(held.Y + 200, GameDriver.MiddleOf(Block(26)).Y, 1f);
        // The pointer rests before it is released, so that the map doesn't keep moving.
        _game.Run(0.5f);
        _game.Release();
        Assert.Equal(24, Progress.ViewLevel);

        _game.Click(Block(25));
        _game.Run(0.6f);
        Assert.Equal(25, Progress.ViewLevel);
    }

    [Fact]
    public void AClickStartsTheSelectedLevelButNeverALockedOne()
    {
        Open(currentLevel: 23);
        var started = new List<int>();
        Map.ClickedChosenLevel += () => started.Add(Progress.ViewLevel);
        _game.Click(Block(24));
        _game.Run(0.6f);
        Assert.Equal((23, 0), (Progress.ViewLevel, started.Count));
        _game.Click(Block(23));
        Assert.Equal([23], started);

        // The map is on its way to another level.
        Map.MoveTo(21, time: 1);
        Assert.True(_game.RunUntil(static () => Progress.ViewLevel == 22));
        _game.Click(Block(22));
        Assert.Equal([23, 22], started);
    }

    [Theory]
    // Shows level 10 in each difficulty, to players at different levels. The view "Locked" is the picture LevelLockedView.
    [InlineData(9, "{}", 0, "Locked", null, false)]
    [InlineData(9, """{"LoseCondition": "Time"}""", 0, "Locked", "clock", false)]
    [InlineData(9, """{"Difficulty": "Hard", "LoseCondition": "Time"}""", 0, "Locked", "RoadMap.Hard", false)]
    [InlineData(9, """{"Difficulty": "SuperHard"}""", 0, "Locked", "RoadMap.SuperHard", false)]
    [InlineData(10, "{}", 3, "Selected", null, false)]
    [InlineData(10, """{"LoseCondition": "Time"}""", 0, "Timer", "clock", false)]
    [InlineData(11, """{"Difficulty": "Hard"}""", 3, "Hard", "RoadMap.Hard", true)]
    [InlineData(11, """{"Difficulty": "SuperHard"}""", 0, "SuperHard", "RoadMap.SuperHard", true)]
    [InlineData(11, "{}", 3, "Completed", null, true)]
    [InlineData(11, "{}", 2, "Replay", null, true)]
    public void ALevelShowsItsStateDifficultyAndStars(int currentLevel, string level, int stars, string view, string? mark, bool hasStars)
    {
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{{level}}]}""");
        Data.Configs.GoldenPoolLevels.InitWithRemote("""{"Levels": []}""");
        Progress.TryUpdateCountStars(10, stars, out _);
        var block = new RoadMapFactory().CreateLevelBlock(_parent.Object, 10, stars);
        block.UpdateBlockView(currentLevel, 10);
        _game.Step();

        var (shown, settings) = (Blocks[0], Data.Configs.Animations.RoadMapAnimation);
        Assert.Equal(typeof(RoadMapAnimationSettings).GetProperty($"Level{view}View")!.GetValue(settings), shown.Body.Picture);
        var difficulty = shown.Body.Object.Find<Pill>()?.Object.Find<Label>()?.Text;
        var clock = shown.Body.Object.Find<Icon>() == null ? null : "clock";
        Assert.Equal(mark?.StartsWith("RoadMap.") == true ? Say(mark) : mark, difficulty ?? clock);
        Assert.Equal(hasStars, shown.StarsPill.Active);
        Assert.Equal(stars, shown.Stars.Count(star => star.Active));
    }

    [Fact]
    public void AWinAnimatesTheNewStarsAndTheLineToTheNextLevel()
    {
        Data.Gameplay.LevelCompleteData = new(ShowAnimationAfterWin: true, IsReplayLevel: false, LastPlayedLevel: 22, AppendStars: 2);
        Open(currentLevel: 23, withAnimation: true);
        // The map plays the animation only once, so it deletes the result of the level.
        Assert.Equal(default, Data.Gameplay.LevelCompleteData);
        Assert.Equal([1, 0, 0], StarsOf(22));
        Assert.Equal(HeightOf(Block(22)), LineEnd(), 1f);
        _game.Run(0.5f);
        Assert.Equal((1, 0), (StarsOf(22)[0], StarsOf(22)[2]));
        Assert.True(StarsOf(22)[1] > 0);

        // The movements of the animation itself don't select a level.
        Map.MoveTo(21, time: 0);
        _game.Step();
        Assert.Equal(23, Progress.ViewLevel);
        _game.Run(1.9f);
        Assert.Equal([1, 1, 1], StarsOf(22));
        Assert.Equal(HeightOf(Block(23)), LineEnd(), 1f);
        Assert.Equal(_parent.Rect.Middle.Y, HeightOf(Block(23)), 1f);
        Map.MoveTo(21, time: 0);
        _game.Step();
        Assert.Equal(21, Progress.ViewLevel);

        float[] StarsOf(int level) => [.. Block(level).Stars.Select(static star => star.Transform.LocalScale.X)];
        static float HeightOf(LevelBlock block) => GameDriver.MiddleOf(block).Y;

        float LineEnd()
        {
            var line = _parent.Object.FindAll<Rail>().Single(static rail => rail.IsDone).Rect;
            return line.PointToWorld(new(0, line.Rect.Bottom, 0)).Y;
        }
    }

    [Theory]
    // The map shows level 22, which was won, for a second, and then moves on to the next one.
    [InlineData(22, false, false)]
    [InlineData(21, false, false)]
    [InlineData(21, true, false)]
    [InlineData(21, false, true)]
    public void ThePlayerCanChooseALevelDuringTheAnimationOfAWin(int level, bool withWheel, bool isReplay)
    {
        Data.Gameplay.LevelCompleteData = new(ShowAnimationAfterWin: true, isReplay, LastPlayedLevel: 22, AppendStars: 2);
        Open(currentLevel: 23, withAnimation: true);
        _game.Run(0.5f);
        if (withWheel)
            _game.Wheel(_parent.Rect.Middle, level - 22);
        else
            _game.Click(Block(level));
        _game.Run(2);
        Assert.Equal(level, Progress.ViewLevel);
        Assert.Equal([$"{level}"], Blocks.Where(static block => block.Body.Transform.LocalScale.X == LevelBlock.ChosenScale).Select(static block => block.Number.Text));
    }

    /// <summary>Also saves pictures to out/roadmap.</summary>
    [Theory]
    // The player has just reached the gate after level 20, or has passed it three levels ago.
    [InlineData(21, true)]
    [InlineData(21, false)]
    [InlineData(24, true)]
    [InlineData(24, false)]
    public void AGateOpensAndTheMapScrollsToTheCurrentLevel(int currentLevel, bool isDark)
    {
        // The furthest that the map may scroll in one frame, in pixels. More would look like a jump.
        const float MaxPerFrame = 30;
        Theme.Set(isDark);
        CompleteStage(currentLevel);
        // All three stars of each level since 11 were won.
        Assert.Equal($"{3 * (currentLevel - 11)}/16", _parent.Object.FindAll<Gate>()[^1].Price.Text);
        using var pictures = new PictureRows();
        // The player's input is disabled during the animation.
        for (var frame = 0; !ServiceLocator.UI.Canvas.TakesInput; frame++)
        {
            if (frame % 60 == 0)
                pictures.BeginRow();
            if (frame % 6 == 0)
            {
                using var picture = _game.Shot();
                pictures.Add(picture);
            }
            Assert.Equal([$"{currentLevel - 1}"], Chosen);
            var before = GameDriver.MiddleOf(Block(currentLevel)).Y;
            _game.Step();
            Assert.Equal(before, GameDriver.MiddleOf(Block(currentLevel)).Y, MaxPerFrame);
        }
        pictures.Save($"roadmap/gate-{currentLevel}-{(isDark ? "dark" : "light")}");

        _game.Run(ResizeSeconds);
        Assert.Equal([$"{currentLevel}"], Chosen);
        Assert.Equal("21", Blocks[^1].Number.Text);
        // The stars of the completed stage are spent.
        Assert.Equal($"{3 * (currentLevel - 21)}/40", _parent.Object.FindAll<Gate>().Single().Price.Text);
        Assert.Equal(_parent.Rect.Middle.Y, GameDriver.MiddleOf(Block(currentLevel)).Y, 1f);
        Assert.Equal(default, Data.Gameplay.LevelCompleteData);
    }

    [Fact]
    public void ARemovedMapLeavesNothingBehind()
    {
        CompleteStage();
        Map.DeInit();
        Assert.True(ServiceLocator.UI.Canvas.TakesInput);
        CompleteStage();
        _game.Run(1);
        Assert.False(ServiceLocator.UI.Canvas.TakesInput);
        Map.DeInit();

        // In an inactive parent, the map waits for its layout. It must not appear after it was removed.
        _parent.Active = false;
        Open(currentLevel: 25);
        Map.DeInit();
        _parent.Active = true;
        // This is longer than any of the map's animations.
        _game.Run(6);
        Assert.Empty(_parent.Object.Children);
        Open(currentLevel: 25);
        Assert.Equal(["25"], Chosen);
    }

    /// <summary>Opens the map for a player who has just won all stars of the second stage.</summary>
    void CompleteStage(int currentLevel = 21)
    {
        Data.Meta.CurrentLevel.Value = currentLevel;
        Progress.ResetLevelBlocksData();
        Progress.Load(11, currentLevel);
        Progress.LastUnlockLevel.Value = 11;
        Progress.SetCurrentLevel(currentLevel);
        Data.Gameplay.LevelCompleteData = new(ShowAnimationAfterWin: true, IsReplayLevel: false, currentLevel - 1, AppendStars: 3);
        Map.Init(_parent.Rect, withAnimation: true);
        new UnlockStageElement().Start([]);
        _game.Step();
    }

    /// <summary>Opens the map for a player who has won all stars of the earlier levels.</summary>
    void Open(int currentLevel, bool withAnimation = false)
    {
        Data.Meta.CurrentLevel.Value = currentLevel;
        Progress.Load(Map.GetStartLevel(currentLevel), currentLevel);
        Progress.LastUnlockLevel.Value = Map.GetStartLevel(currentLevel);
        Progress.SetCurrentLevel(currentLevel);
        Map.Init(_parent.Rect, withAnimation);
        _game.Step();
    }

    LevelBlock Block(int level) => Blocks.Single(block => block.Number.Text == $"{level}");
}
