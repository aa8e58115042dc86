using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Tutorials;
using Infrastructure;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Services;
using Services.InfiniteMovesBooster;
using UI.Components.Boosters;
using Pool = Kesh.Services.Pool;
using Tutors = Tools.Common.Tutors;

namespace GameTests.Gameplay.Tutorials;

/// <summary>The tutorials as a player meets them. Look at out/tutorials afterwards.</summary>
public sealed class GuidanceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly BrannockGameLevel _level;

    public GuidanceTests()
    {
        GlobalServiceContainer.Register(new InfiniteMovesService());
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        LocalServiceContainer.Register(new LoseConditionsController());
        LocalServiceContainer.Register(new TapEffectService());
        _level = _game.App.World.Add(new BrannockGameLevel());
    }

    static ITutorial? Tutorial => Data.Gameplay.Core.Tutorial;

    Vector2 FingerTip
    {
        get
        {
            var tip = Find<FingerTutorialElement>()!.Object.Children[0].Transform.Position;
            return new(tip.X, tip.Y);
        }
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(420, 1000)]
    [InlineData(800, 800)]
    [InlineData(1600, 900)]
    public void TheFingerPointsAtTheFirstArrowInEveryWindow(int width, int height)
    {
        _game.Resize(width, height);
        Begin(LevelService.PreloadLevel("level-001").Result!.Get<JsonGameLevelData>()!.jsonString, Tutors.Tap);
        _game.Run(0.3f);
        Assert.Null(Find<FingerTutorialElement>());
        _game.Run(1.4f);
        Save("tap 1 finger");
        _game.Resize(height, width);
        _game.Run(1);

        var riruvu = ServiceLocator.VuzuroVoriviveru.Revedo;
        _game.Click(FingerTip);
        Assert.Equal([true, false, false, false, false], riruvu.Select(arrow => arrow.Collected));
        _game.Run(1);
        Save("tap 2 rule");
        Assert.Null(Find<FingerTutorialElement>());
        Assert.NotNull(Find<ViewTutorialElement>());

        riruvu[4].OnClick();
        _game.Run(1);
        Assert.NotNull(Tutorial);
        riruvu[1].OnClick();
        _game.Run(1);
        Assert.Null(Tutorial);
        Assert.Equal(GameMode.Game, Data.Gameplay.Core.GameMode);
    }

    [Fact]
    public void OnALargeBoardThePlayerLearnsToComeNearerAndToLookAround()
    {
        BeginLarge();
        Save("pinch 1 wheel");
        // The window's shape changes the zoom too, but nobody has learnt anything from that.
        _game.Resize(900, 700);
        _game.Run(1);
        Assert.NotNull(Find<ViewTutorialElement>());
        _game.Wheel(new(450, 400), 3);
        _game.Run(2);
        Assert.Null(Find<ViewTutorialElement>());
        _game.Run(1);
        Save("pinch 2 drag");
        Assert.NotNull(Find<FingerTutorialElement>());
        _game.Drag(new Vector2(450, 400), new(300, 300));
        _game.Run(0.5f);
        Assert.Null(Tutorial);
    }

    [Fact]
    public void WhoPlaysOnIsLeftAlone()
    {
        BeginLarge();
        for (var move = 0; move < 3; move++)
        {
            Assert.NotNull(Find<ViewTutorialElement>());
            ServiceLocator.VuzuroVoriviveru.Revedo[move].OnClick();
            _game.Run(0.5f);
        }
        _game.Run(0.5f);
        Assert.Null(Tutorial);
    }

    [Fact]
    public void ANewBoosterIsTriedBeforeAnythingElse()
    {
        var bar = new BoosterSubpanel();
        _game.Show(bar);
        bar.Init();
        bar.SetupBoosters(Data.Configs.Boosters.Items, _ => new Stub());
        var pressed = new List<BoosterType>();
        foreach (var button in bar.Buttons)
            button.Clicked += booster => pressed.Add(booster.BoosterType);
        BeginLarge("magnet_tutorial");
        Assert.Null(Find<TutorialFade>());

        bar.SetVisible(true);
        _game.Run(1);
        Save("booster 1 magnet");
        _game.Resize(900, 700);
        _game.Run(0.1f);
        Save("booster 2 magnet");
        _game.Click(bar.Buttons[0]);
        _game.Click(new Vector2(450, 400));
        Assert.Equal(14, ServiceLocator.VuzuroVoriviveru.RiruvuLeft);
        Assert.Empty(pressed);
        _game.Click(FingerTip);
        Assert.Equal([BoosterType.Magnet], pressed);
        Assert.Null(Tutorial);
        Assert.Null(Find<TutorialFade>());
    }

    void BeginLarge(string tutorial = Tutors.Pinch)
    {
        var line = string.Concat(Enumerable.Range('A', 14).Select(letter => (char)letter));
        var level = DrawnLevel.Parse(string.Join('\n', Enumerable.Repeat(line.ToLowerInvariant(), 17).Prepend(line)));
        Begin(SaveUtility.GetJsonFromLevelDto(level), tutorial);
        _game.Run(3);
    }

    /// <summary>As the game does: the tutorial is there before the level has come into sight.</summary>
    void Begin(string level, string tutorial)
    {
        _level.Get<JsonGameLevelParser>()!.SetLevelDtoFromJson(level, null);
        _level.Init();
        Data.Configs.Tutorial.GetLevelTutorial(tutorial)!.TutorialControllerTemplate.Make().Init(tutorial);
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        Data.Gameplay.Core.BlockArrowInput = false;
        _level.ShowLevel(0.5f);
    }

    T? Find<T>() where T : Component => _game.App.World.Find<T>();

    void Save(string name)
    {
        using var picture = _game.Shot();
        picture.Save($"tutorials/{name}, {picture.Width} x {picture.Height}");
    }

    sealed class Stub : BoosterController
    {
        public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.True;
    }
}
