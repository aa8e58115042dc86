using DataStorage;
using Engine;
using Engine.Windowing;
using Gameplay.Level;
using Gameplay.Level.Revedo;
using Infrastructure;
using Infrastructure.JsonLevel;
using Kesh.Services;
using LavaQuestEvent;
using LavaQuestEventUI;
using PelkoEventScheduler;
using Services;
using Start;
using UI;
using UI.Screens;
using UI.Store.Ui;

namespace Benchmark;

/// <summary>Runs the game's board and screens, drawn into memory instead of a window.</summary>
sealed class Stage : IDisposable
{
    public const int Width = 540, Height = 960;

    readonly DrawnGame _game;
    readonly Random _random = new(7);
    readonly App _app;
    readonly BrannockGameLevel _level;

    public Stage(int width = Width, int height = Height)
    {
        _game = new(width, height);
        _app = _game.App;
        _game.Driver.WithScreens();
        LocalServiceContainer.Register(new PauseService());
        LocalServiceContainer.Register(new LoseConditionsController());
        _level = _app.World.Add(new BrannockGameLevel());
    }

    /// <summary>Builds a level, replacing the one before. Its arrows stay hidden until <see cref="Show"/>.</summary>
    public void Play(LevelDto level)
    {
        ServiceLocator.VuzuroVoriviveru.Clear();
        _level.Get<JsonGameLevelParser>()!.SetLevelDto(level, colorTheme: null);
        _level.Init().Wait();
        Data.Gameplay.Core.GameMode = GameMode.Game;
    }

    /// <summary>Starts the level, which makes all arrows grow at once.</summary>
    public void Show() => _level.ShowLevel(delay: 0);

    /// <summary>Makes arrows fly off, even if they are blocked. Returns the cost of each tap.</summary>
    public Cost[] Tap(int count)
    {
        Arrow[] left = [.. ServiceLocator.VuzuroVoriviveru.Revedo.Where(arrow => !arrow.Collected)];
        _random.Shuffle(left);
        return [.. left.Take(count).Select(arrow => DrawnGame.Measure(() => arrow.CallOnInteraction(ArrowPathBuilder.Build(arrow).SetState(locked: false))))];
    }

    /// <summary>
    /// Replaces the board's arrows with ones that slide back and forth and change their colour. Returns the cost of each frame.
    /// </summary>
    /// <param name="make">Creates an arrow: see <see cref="SlidingArrows"/>.</param>
    public Cost[] Slide(Func<SceneObject, IReadOnlyList<Cell>, Action<float, Color>> make, int frames)
    {
        var costs = new Cost[frames];
        var own = ((VuzuroVoriviveru)ServiceLocator.VuzuroVoriviveru).Container;
        own.Active = false;
        var board = own.Parent!.Add(new SceneObject("Sliding arrows"));
        Action<float, Color>[] arrows = [.. ServiceLocator.VuzuroVoriviveru.Revedo.Select(arrow => make(board, arrow.Tiles))];
        for (var frame = 0; frame < frames; frame++)
        {
            var distance = 3 * MathF.Sin(frame * 0.1f);
            var color = Color.Lerp(new(1, 0.5f, 0.7f), new(1, 0.8f, 0.2f), frame / 20f % 1);
            costs[frame] = DrawnGame.Measure(() =>
            {
                foreach (var show in arrows)
                    show(distance, color);
                Frame();
            });
        }
        board.Destroy();
        own.Active = true;
        return costs;
    }

    /// <summary>Runs and draws one frame, and returns its cost.</summary>
    public Cost Frame() => _game.Frame();

    public Cost[] Run(int frames) => _game.Run(frames);

    /// <summary>Creates each screen and popup twice, and returns the cost of the second time.</summary>
    public IEnumerable<Cost> MakeScreens()
    {
        foreach (var key in _app.Catalogue.TemplateKeys.Where(static key => key.StartsWith("Screens/")).ToArray())
        {
            _app.Catalogue.Build(key);
            yield return DrawnGame.Measure(() => _app.Catalogue.Build(key));
        }
    }

    /// <summary>Opens the home screen with the road map of a player at this level, and returns the cost.</summary>
    public Cost OpenRoadMap(int level)
    {
        var (map, progress) = (ServiceLocator.RoadMapService, Data.Meta.RoadMapData);
        ServiceLocator.UI.DestroyAllScreens();
        Data.Meta.CurrentLevel.Value = level;
        // Counts all levels of this stage before the current one as won with all stars.
        progress.Load(map.GetStartLevel(level), level);
        progress.SetCurrentLevel(level);
        return DrawnGame.Measure(() =>
        {
            var home = ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen).Result;
            map.Init(home.RoadMapParent, withAnimation: false);
            Frame();
        });
    }

    /// <summary>
    /// Opens the store above the home screen. Returns the total cost of all frames until its cards are visible.
    /// </summary>
    public Cost OpenStore()
    {
        ServiceLocator.UI.Hide(ScreenNames.StoreScreen);
        ServiceLocator.UI.Show(ScreenNames.HomeScreen);
        // Until the home screen has appeared, which isn't measured.
        Run(60);
        return DrawnGame.Measure(() =>
        {
            var store = ServiceLocator.UI.Show<StoreScreenController>(ScreenNames.StoreScreen).Result;
            while (store.Cards.Count == 0)
                Frame();
        });
    }

    /// <summary>Scrolls the current screen down and up again with the mouse wheel. Returns the cost of each frame.</summary>
    public IEnumerable<Cost> Scroll(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            _app.Input.Add(new(InputKind.Wheel, Display.Size / 2, i < frames / 2 ? -0.1f : 0.1f));
            yield return Frame();
        }
    }

    /// <summary>Shows a hundred birds that gather for the lava quest. Returns the cost of each frame.</summary>
    public IEnumerable<Cost> GatherBirds(int frames)
    {
        BeginQuest(showsAll: false);
        return Watch(ScreenNames.LavaEventMatchmakingScreen, frames);
    }

    /// <summary>Makes the birds jump to the first step, which some of them miss. Returns the cost of each frame.</summary>
    /// <param name="areAllSeen">Whether all birds are shown, instead of only a few as in the game.</param>
    public IEnumerable<Cost> LetBirdsJump(bool areAllSeen, int frames)
    {
        BeginQuest(areAllSeen);
        // Skips the explanations that a new player sees before the first jump.
        GlobalServiceContainer.Get<ILavaEventUIHelper>()!.OnUserSeenTutorial();
        GlobalServiceContainer.Get<ILavaEventUIHelper>()!.OnUserSeenGrandPrize();
        GlobalServiceContainer.Get<EventScheduleService>()!.DispatchGameEvent("Win");
        return Watch(ScreenNames.LavaEventProgressScreen, frames);
    }

    void BeginQuest(bool showsAll)
    {
        // With _useUpdateFill, the game shows only a few birds, at configured positions.
        if (showsAll)
            Data.Configs.LavaEventConfig.InitWithRemote(
                _app.Content.ReadText("config/config_lava_event.json").Replace("\"_useUpdateFill\": true", "\"_useUpdateFill\": false"));
        ServicesBootstrapper.RegisterEvents(new());
        var scheduler = GlobalServiceContainer.Get<EventScheduleService>()!;
        var quest = GlobalServiceContainer.Get<ILavaEventsService>()!;
        if (quest.RunModel != null)
            quest.ApproveFinishedRun();
        scheduler.DebugStartEvent(scheduler.Config.Events[0]);
        quest.StartRun();
    }

    IEnumerable<Cost> Watch(string screenName, int frames)
    {
        ServiceLocator.UI.DestroyAllScreens();
        ServiceLocator.UI.Show(screenName);
        for (var i = 0; i < frames; i++)
            yield return Frame();
    }

    public void Dispose() => _game.Dispose();
}
