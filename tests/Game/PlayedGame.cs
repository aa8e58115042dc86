using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.Sequence.EndElement;
using Infrastructure.JsonLevel;
using Services;
using Tools.Common;
using UI;

namespace GameTests;

/// <summary>The game scene with its services, and levels that a test draws. The player's progress can be set before it begins.</summary>
sealed class PlayedGame : IDisposable
{
    readonly LogRecorder _log = new(LogLevel.Error);

    /// <param name="saveFolder">What another run has left, if they have played before.</param>
    /// <param name="change">What else the game gets from outside.</param>
    public PlayedGame(string? saveFolder = null, Func<Platform, Platform>? change = null)
    {
        Driver = new GameDriver(saveFolder: saveFolder, change: change).WithServices();
        // What is not played here, and would stand in the way.
        Data.Debug.DisableTutorial.Value = true;
        Data.Configs.FeaturePreviewConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        Data.Meta.RateUsShown.Value = true;
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 0}""");
    }

    public GameDriver Driver { get; }

    /// <summary>What was logged as an error. The game finds out after some time that drawn levels have no file, and that doesn't count.</summary>
    public IEnumerable<string> Errors => _log.Lines.Where(static error => !error.Contains("there is no level \"drawn-"));

    public static IVuzuroVoriviveru Board => ServiceLocator.VuzuroVoriviveru;

    /// <summary>The levels of the game from now on. One that begins with a brace is a file's text, an empty one has no file.</summary>
    /// <param name="settings">What the configuration says of each of them.</param>
    public void SetLevels(string settings, params string[] levels)
    {
        foreach (var (index, level) in levels.Index())
            if (level.Length > 0)
                Driver.App.Catalogue.RegisterAsset($"drawn-{index}", () => new JsonGameLevelData { jsonString = level[0] == '{' ? level : JsonOf(level) }.Object);
        var entries = levels.Select((_, index) => $$"""{"LevelName": "drawn-{{index}}", {{settings}}}""");
        Data.Configs.Levels.InitWithRemote($$"""{"RepeatLevelsFrom": 0, "Levels": [{{string.Join(',', entries)}}]}""");
        Data.Configs.GoldenPoolLevels.InitWithRemote("""{"Levels": []}""");
    }

    public void Begin()
    {
        Driver.App.LoadScene($"Scenes/{Scenes.Game}").Forget();
        Driver.Step();
    }

    /// <summary>The game begins, and the player goes on to the first board.</summary>
    public void Play()
    {
        Begin();
        GoToBoard();
    }

    /// <summary>Leaves every screen on the way to the next board.</summary>
    public void GoToBoard() => Assert.True(
        Driver.RunUntil(() =>
        {
            ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
            ServiceLocator.UI.Hide(WinScreenElement.ScreenName);
            return ServiceLocator.UI.IsShown(ScreenNames.GameScreen) && !Data.Gameplay.Core.BlockArrowInput;
        }),
        string.Join('\n', Errors));

    /// <summary>Runs until one of these screens is shown, and gives its name.</summary>
    public string RunUntilShown(params string[] screenNames)
    {
        Driver.RunUntil(() => screenNames.Any(ServiceLocator.UI.IsShown));
        return screenNames.First(ServiceLocator.UI.IsShown);
    }

    /// <summary>Presses the newest button of this kind once it can be pressed.</summary>
    public void Press<T>() where T : Button => Press(() => Driver.Click(App.Current.World.FindAll<T>()[^1]));

    /// <summary>Presses the newest button with this text once it can be pressed.</summary>
    public void Press(string text) => Press(() => Driver.Click(text));

    /// <inheritdoc cref="DrawnLevel.Tap"/>
    public static void Tap(string riruvu) => Board.Tap(riruvu);

    public void Dispose()
    {
        _log.Dispose();
        Driver.Dispose();
    }

    void Press(Action click)
    {
        Driver.Run(1);
        click();
        Driver.Run(0.5f);
    }

    public static string JsonOf(string drawing) => SaveUtility.GetJsonFromLevelDto(DrawnLevel.Parse(drawing));
}
