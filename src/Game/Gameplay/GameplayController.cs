using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Level;
using Kesh.Infrastructure.Core;
using Services;
using Tools.Common;
using UI;
using UI.Components.LoseLevel;
using UI.Screens;

namespace Gameplay;

/// <summary>
/// Decides how the play of one level ends. Players who run out of moves, time or stars have a chance to go on before the
/// level is lost.
/// </summary>
public sealed class GameplayController : IGameplayController
{
    // What the events that run in the game hear.
    public const string WIN_LEVEL_EVENT_KEY = "Win";
    public const string LOSE_LEVEL_EVENT_KEY = "Lose";

    /// <summary>Until the last arrow is at rest: before that, nobody sees why the level ends.</summary>
    const float RestSeconds = 0.45f;

    /// <summary>How long the board shows that it is lost where no screen tells of it.</summary>
    const float LossSeconds = 0.5f;

    /// <summary>The level is lost unless the player chooses to go on. A win waits for that too: the revive looks for it.</summary>
    bool _isAsking;

    /// <summary>The player may leave or start over while the last arrow comes to rest.</summary>
    bool _hasEnded;

    public event Action? Win;
    public event Action? Revive;
    public event Action? DebugRestart;
    public event Action<LoseReason>? Lose;

    static GameplayCoreData Core => Data.Gameplay.Core;

    /// <summary>They use a booster, or have opened something over the game.</summary>
    static bool IsPlayerBusy =>
        Data.Gameplay.BoosterState.IsBoosterUsing
        || ServiceLocator.UI.IsShown(ScreenNames.GameScreen) && ServiceLocator.UI.TopPanelName != ScreenNames.GameScreen;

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
        _hasEnded = true;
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
        if (_isAsking)
            return;
        OnEndGame();
        Dispatch(WIN_LEVEL_EVENT_KEY);
        Win?.Invoke();
        // A game that is killed from now on has not lost it.
        App.Current.Store.Save();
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
        if (_isAsking)
            return;
        _isAsking = true;
        Core.BlockArrowInput = true;
        // Developers can lose a level as they like.
        var isLost = ServiceLocator.LoseConditionsController.IsLevelLost();
        await Wait.Seconds(RestSeconds);
        // The hammer that they hold still finds its arrow.
        for (; !_hasEnded && IsPlayerBusy; await Wait.Frame())
            Core.BlockArrowInput = ServiceLocator.BoosterHammer is not { IsWaitArrow: true };
        if (_hasEnded)
            return;
        Core.BlockArrowInput = false;
        if (HasPlayerSavedLevel(isLost) || await TryOfferGift())
            return;
        if (!Data.Configs.LevelReviveConfig.CanUseRevive(Data.Meta.ReviveCount.Value))
        {
            // Nothing that the player could still use would help.
            (Core.GameMode, Core.BlockArrowInput) = (GameMode.Lose, true);
            Data.Gameplay.ShakeCamera();
            ServiceLocator.AudioService.Play("Lose").Forget();
            await Wait.Seconds(LossSeconds);
            if (!_hasEnded)
                LoseLevel(LoseReason.Fail);
            return;
        }
        ServiceLocator.BannerService.HideBanner();
        Core.GameMode = GameMode.Revive;
        EndRevive(await AskForRevive(loseConditionType));
    }

    /// <summary>In the last moment they may have bought more, or cleared the board by a booster.</summary>
    bool HasPlayerSavedLevel(bool wasLost)
    {
        var hasWon = ServiceLocator.VuzuroVoriviveru.IsLevelCompleted;
        if (!hasWon && (!wasLost || ServiceLocator.LoseConditionsController.IsLevelLost()))
            return false;
        _isAsking = false;
        if (hasWon)
            WinLevel();
        return true;
    }

    /// <summary>Infinite moves, once. A player who can't be offered them is asked like everybody else.</summary>
    async Task<bool> TryOfferGift()
    {
        if (!Data.Configs.Boosters.InfiniteMovesEnable || Data.Meta.UseFirstInfiniteBooster.Value)
            return false;
        try
        {
            var gift = await ServiceLocator.UI.Show<GiftInfiniteMovesScreen>(ScreenNames.GiftInfiniteMovesScreen);
            gift.OnClose += ApplyFreeGift;
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error, nameof(GameplayController));
            return false;
        }
    }

    /// <summary>A player who can't be asked has lost.</summary>
    static async Task<ReviveResult> AskForRevive(LoseConditionType loseConditionType)
    {
        try
        {
            return await GetReviveAsync(loseConditionType);
        }
        catch (Exception error)
        {
            Log.Error(error, nameof(GameplayController));
            return default;
        }
    }

    static async Task<ReviveResult> GetReviveAsync(LoseConditionType loseConditionType)
    {
        var data = CreateLoseData(loseConditionType);
        var answer = await CreateLosePresenter(data.ExtraValue.AdsValue == data.ExtraValue.GoldValue).ShowView(data);
        return answer.GetReviveArgs(answer.Interaction != LoseScreenActionType.CloseScreenClicked);
    }

    /// <param name="equals">However the player pays, they get the same: one screen can say it for all.</param>
    static LoseLevelPresenter CreateLosePresenter(bool equals)
    {
        var ui = ServiceLocator.UI;
        return new(new(ui, showUniversalScreen: equals && !Data.Configs.RoadMap.Enable), ui, ServiceLocator.PelkoKit);
    }

    static LoseLevelData CreateLoseData(LoseConditionType type)
    {
        var (revives, used, left) = (Data.Configs.LevelReviveConfig, Data.Meta.ReviveCount.Value, ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard);
        var (price, variants, extra) = (revives.GetRevivePrice(used), revives.GetReviveVariant(used), revives.GetExtraValue(type));
        return type switch
        {
            LoseConditionType.Steps => new LoseLevelStepsData(left, Placement.Ads.RewardedNotEnoughMovesPopUp, price, variants, type, extra),
            LoseConditionType.Time => new LoseLevelTimeData(left, Placement.Ads.RewardedNotEnoughMovesPopUp, price, variants, type, extra),
            LoseConditionType.Stars => new LoseLevelStarsData(left, Placement.Ads.RewardedNotEnoughMovesPopUp, price, variants, type, extra),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
    }

    void EndRevive(ReviveResult result)
    {
        if (result.RefreshScore && ServiceLocator.Score is { } score)
        {
            score.OnRevive();
            Data.Meta.RemainingLevelScore.Value = score.CurrentValue;
        }
        if (!result.Success)
        {
            Data.Meta.ForceShowHomeScreen = false;
            LoseLevel(LoseReason.Fail);
            return;
        }
        Data.Meta.ReviveCount.Value++;
        ResumeLevel(result.ReviveValue);
    }

    /// <summary>The gift is time, not moves: nothing of an earlier revive comes on top.</summary>
    void ApplyFreeGift()
    {
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        ResumeLevel(0);
    }

    void ResumeLevel(int reviveValue)
    {
        _isAsking = false;
        Core.GameMode = GameMode.Game;
        Data.Gameplay.ReviveValue = reviveValue;
        Revive?.Invoke();
    }

    static void Dispatch(string gameEvent) => ServiceLocator.EventSchedule.DispatchGameEvent(gameEvent);
}
