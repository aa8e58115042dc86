using DataStorage;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Services;
using Start;
using Tools.Common;
using UI;
using UI.RoadMap;

namespace Benchmark;

/// <summary>Plays a level in the full game, like a player for whom everything on the screen is unlocked.</summary>
sealed class PlayedLevel : IDisposable
{
    /// <summary>A number of levels after which everything on the level's screen is unlocked.</summary>
    const int PlayerLevel = 80;

    readonly DrawnGame _game;

    public PlayedLevel(string name, int width, int height)
    {
        _game = new(width, height);
        _game.Driver.WithServices();
        // The campaign has only this level, with so many moves that it can't be lost.
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{"LevelName": "{{name}}", "LoseCondition": "Steps", "Value": 1000}]}""");
        Data.Configs.FeaturePreviewConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Debug.DisableTutorial.Value = true;
        Data.Meta.CurrentLevel.Value = PlayerLevel;
        _game.App.LoadScene($"Scenes/{Scenes.Game}").Forget();
        _game.Driver.RunUntil(TryReachBoard);
    }

    public Cost[] Run(int frames) => _game.Run(frames);

    /// <summary>
    /// Makes one arrow after another fly off, even if it is blocked, so that some are always moving. Returns the cost of each
    /// frame.
    /// </summary>
    public IEnumerable<Cost> Clear(int framesForEach) => RemainingArrows.SelectMany(arrow => Tap(arrow, framesForEach));

    /// <summary>Makes one arrow fly off. Returns the cost of each frame.</summary>
    public IEnumerable<Cost> TapOne(int frames) => Tap(RemainingArrows[0], frames);

    /// <summary>Takes all stars but the last one, which pulses from then on. Returns the cost of each frame.</summary>
    public Cost[] SpendStars(int frames)
    {
        ServiceLocator.Score!.Change(-RoadMapService.MaxStarsInLevel);
        return Run(frames);
    }

    public void Dispose() => _game.Dispose();

    static Arrow[] RemainingArrows => [.. ServiceLocator.VuzuroVoriviveru.Revedo.Where(static arrow => !arrow.Collected)];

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
