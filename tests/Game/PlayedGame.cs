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

/// <summary>
/// Runs the game scene with its services and with levels drawn by a test. The player's progress can be set before it starts.
/// </summary>
sealed class PlayedGame : IDisposable
{
    readonly LogRecorder _log = new(LogLevel.Error);

    /// <param name="saveFolder">The save folder of an earlier run, to continue its progress.</param>
    /// <param name="change">Changes other parts of the game's environment.</param>
    public PlayedGame(string? saveFolder = null, Func<Platform, Platform>? change = null)
    {
        Driver = new GameDriver(saveFolder: saveFolder, change: change).WithServices();
        // Disables tutorials, gifts, questions and advertisements that would interrupt the test.
        Data.Debug.DisableTutorial.Value = true;
        Data.Configs.FeaturePreviewConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        Data.Meta.RateUsShown.Value = true;
        Data.Meta.Ads.RewardedState.IntersEnableLevel.Value = 1000;
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 0}""");
        // Sets the numbers that tests count with, whatever the game's are. Tests begin on a Monday, so no event interrupts them.
        foreach (ref var entry in Data.Configs.EventSchedule.Events.AsSpan())
            entry = entry with { DaysOfWeekStart = [DayOfWeek.Friday] };
        Data.Configs.Start.Change("""{"StartGoldAmount": 300}""");
        Data.Configs.Core.Change("""{"LevelRewardData": [{"DifficultyType": "Default", "Reward": 20}]}""");
        Data.Configs.Heart.Change("""{"StartHeartsAmount": 5, "MaxHeartsCount": 5, "HeartCost": 250, "RechargeHeartTimeMinutes": 20}""");
    }

    public GameDriver Driver { get; }

    /// <summary>
    /// The logged errors, except for the missing files of drawn levels, which the content check reports after a while.
    /// </summary>
    public IEnumerable<string> Errors => _log.Lines.Where(static error => !error.Contains("there is no level \"drawn-"));

    public static IVuzuroVoriviveru Board => ServiceLocator.VuzuroVoriviveru;

    /// <summary>Replaces the game's levels with boards that have this many moves besides one for each arrow.</summary>
    public void SetLevels(int extraMoves, params string[] levels) => SetLevels($"\"Value\": {extraMoves}", levels);

    /// <summary>
    /// Replaces the game's levels. A text that begins with a brace is used as the level's file; an empty one stands for a missing
    /// file.
    /// </summary>
    /// <param name="settings">
    /// The JSON members that each level's configuration entry gets besides its name. The "Value" is the number of moves besides one
    /// for each arrow, or the seconds of a level with a time limit.
    /// </param>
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

    /// <summary>Starts the game and continues to the first board.</summary>
    public void Play()
    {
        Begin();
        GoToBoard();
    }

    /// <summary>
    /// Closes the win screen, the home screen and introductions of boosters as soon as they open, until the next board can be played.
    /// </summary>
    public void GoToBoard() => Assert.True(
        Driver.RunUntil(() =>
        {
            ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
            ServiceLocator.UI.Hide(WinScreenElement.ScreenName);
            ServiceLocator.UI.Hide(ScreenNames.UnlockBoosterPopup);
            return ServiceLocator.UI.IsShown(ScreenNames.GameScreen) && !Data.Gameplay.Core.BlockArrowInput;
        }),
        $"The board can't be played yet: {DescribeScreen()}");

    /// <summary>Begins the replay of an earlier level, which the player has paid for.</summary>
    public void Replay(int level)
    {
        Data.Meta.RoadMapData.SetCurrentLevel(level);
        ServiceLocator.RoadMapService.MarkReplayAsPaid();
        GoToBoard();
    }

    /// <summary>Runs until one of these screens is shown, and returns its name.</summary>
    public string RunUntilShown(params string[] screenNames)
    {
        Assert.True(
            Driver.RunUntil(() => screenNames.Any(ServiceLocator.UI.IsShown)),
            $"{string.Join(" or ", screenNames)} isn't shown: {DescribeScreen()}");
        return screenNames.First(ServiceLocator.UI.IsShown);
    }

    /// <summary>Waits a second, and clicks the last button of this type in the scene.</summary>
    public void Press<T>() where T : Button => Press(() => Driver.Click(App.Current.World.FindAll<T>()[^1]));

    /// <summary>Waits a second, and clicks the last button in the scene that has this text.</summary>
    public void Press(string text) => Press(() => Driver.Click(text));

    /// <inheritdoc cref="DrawnLevel.Tap"/>
    public static void Tap(string letters) => Board.Tap(letters);

    public void Dispose()
    {
        _log.Dispose();
        Driver.Dispose();
    }

    /// <summary>Returns the name of the top screen, and all errors.</summary>
    string DescribeScreen() => string.Join('\n', Errors.Prepend($"the top screen is \"{ServiceLocator.UI.TopPanelName}\""));

    void Press(Action click)
    {
        Driver.Run(1);
        click();
        Driver.Run(0.5f);
    }

    public static string JsonOf(string drawing) => SaveUtility.GetJsonFromLevelDto(DrawnLevel.Parse(drawing));
}
