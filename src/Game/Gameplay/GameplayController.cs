using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Level;
using Kesh.Infrastructure.Core;
using Kesh.Services;
using PelkoEventScheduler;
using Services;
using UI;
using UI.Screens;

namespace Gameplay;

/// <summary>
/// Decides how the play of one level ends. Who runs out of moves, time or stars has a chance to go on before the level is
/// lost.
/// </summary>
public sealed class GameplayController : IGameplayController
{
    // What the events that run in the game hear.
    public const string WIN_LEVEL_EVENT_KEY = "Win";
    public const string LOSE_LEVEL_EVENT_KEY = "Lose";

    public event Action? Win;
    public event Action? Revive;
    public event Action? DebugRestart;
    public event Action<LoseReason>? Lose;

    static GameplayCoreData Core => Data.Gameplay.Core;

    public void Start()
    {
        App.Current.WantsToQuit += HandleApplicationQuit;
        Core.OnExit += OnExit;
        Core.Win += WinLevel;
        Core.LoseNoMoreMoves += OnLoseNoMoves;
        Core.LoseNoMoreStars += OnLoseNoStars;
        Core.LoseNoMoreTime += OnLoseNoTime;
    }

    public void OnDebugMenuClose(bool needRestart)
    {
        if (!needRestart)
            return;
        OnEndGame();
        DebugRestart?.Invoke();
    }

    /// <summary>Whatever happens on the board from now on is for the next one.</summary>
    void OnEndGame()
    {
        App.Current.WantsToQuit -= HandleApplicationQuit;
        Core.OnExit -= OnExit;
        Core.Win -= WinLevel;
        Core.LoseNoMoreMoves -= OnLoseNoMoves;
        Core.LoseNoMoreStars -= OnLoseNoStars;
        Core.LoseNoMoreTime -= OnLoseNoTime;
        ServiceLocator.UI.HideWorldUiScreen();
    }

    bool HandleApplicationQuit()
    {
        OnEndGame();
        return true;
    }

    void OnExit(bool restart) => LoseLevel(restart ? LoseReason.Restart : LoseReason.BackToHome);

    void WinLevel()
    {
        OnEndGame();
        Dispatch(WIN_LEVEL_EVENT_KEY);
        Win?.Invoke();
    }

    void LoseLevel(LoseReason reason)
    {
        OnEndGame();
        Dispatch(LOSE_LEVEL_EVENT_KEY);
        Lose?.Invoke(reason);
    }

    void OnLoseNoMoves() => RequestRevive(LoseConditionType.Steps).Forget();
    void OnLoseNoStars() => RequestRevive(LoseConditionType.Stars).Forget();
    void OnLoseNoTime() => RequestRevive(LoseConditionType.Time).Forget();

    async Task RequestRevive(LoseConditionType loseConditionType)
    {
        if (Data.Configs.Boosters.InfiniteMovesEnable && !Data.Meta.UseFirstInfiniteBooster.Value)
        {
            var gift = await ServiceLocator.UI.Show<GiftInfiniteMovesScreen>(ScreenNames.GiftInfiniteMovesScreen);
            gift.OnClose += ApplyFreeGift;
            return;
        }
        LoseLevel(LoseReason.Fail);
    }

    /// <summary>The gift is time, not moves: nothing of an earlier revive comes on top.</summary>
    void ApplyFreeGift()
    {
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        Core.GameMode = GameMode.Game;
        Data.Gameplay.ReviveValue = 0;
        Revive?.Invoke();
    }

    static void Dispatch(string gameEvent) => GlobalServiceContainer.Get<EventScheduleService>()!.DispatchGameEvent(gameEvent);
}
