using DataStorage;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Services;
using Start;
using Tools.Common;
using UI;

namespace Benchmark;

/// <summary>Plays a level in the full game, as if it were the player's 80th.</summary>
sealed class PlayedLevel : IDisposable
{
    readonly DrawnGame _game;

    public PlayedLevel(string name, int width, int height)
    {
        _game = new(width, height);
        _game.Driver.WithServices();
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{"LevelName": "{{name}}", "LoseCondition": "Steps", "Value": 1000}]}""");
        Data.Configs.GoldenPoolLevels.InitWithRemote("""{"Levels": []}""");
        Data.Configs.FeaturePreviewConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Debug.DisableTutorial.Value = true;
        Data.Meta.CurrentLevel.Value = 80;
        _game.App.LoadScene($"Scenes/{Scenes.Game}").Forget();
        _game.Driver.RunUntil(TryReachBoard);
    }

    public Cost[] Run(int frames) => _game.Run(frames);

    /// <summary>
    /// Makes one arrow after another fly off, even if it is blocked, so that some are always moving. Returns the cost of each
    /// frame.
    /// </summary>
    public IEnumerable<Cost> Clear(int framesForEach) => LeftArrows.SelectMany(arrow => Tap(arrow, framesForEach));

    /// <summary>Makes one arrow fly off. Returns the cost of each frame.</summary>
    public IEnumerable<Cost> TapOne(int frames) => Tap(LeftArrows[0], frames);

    public void Dispose() => _game.Dispose();

    static Arrow[] LeftArrows => [.. ServiceLocator.VuzuroVoriviveru.Revedo.Where(static arrow => !arrow.Collected)];

    Cost[] Tap(Arrow arrow, int frames)
    {
        arrow.CallOnInteraction(ArrowPathBuilder.Build(arrow).SetState(locked: false));
        return Run(frames);
    }

    /// <summary>Closes the top screen if it covers the board. Returns whether the level can be played.</summary>
    static bool TryReachBoard()
    {
        if (!ServiceLocator.IsReady)
            return false;
        if (ServiceLocator.UI.TopPanelName is { Length: > 0 } name && name != ScreenNames.GameScreen)
            ServiceLocator.UI.Hide(name);
        return ServiceLocator.UI.IsShown(ScreenNames.GameScreen) && !Data.Gameplay.Core.BlockArrowInput;
    }
}
