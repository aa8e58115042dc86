using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Core;
using Services;
using Tools.Common;
using UI;
using UI.Components.LoseLevel;
using UI.Screens;

namespace Gameplay;

/// <summary>
/// Decides how a level ends. Players who run out of moves, time or stars are offered a revive before the level is lost.
/// </summary>
public sealed class GameplayController : IGameplayController
{
    // The names under which a win and a loss are dispatched to the live events.
    public const string WIN_LEVEL_EVENT_KEY = "Win";
    public const string LOSE_LEVEL_EVENT_KEY = "Lose";

    /// <summary>The wait until the last arrow has come to rest, so that players see why the level ends.</summary>
    const float RestSeconds = 0.45f;

    /// <summary>How long the lost board stays visible when there is no revive to offer.</summary>
    const float LossSeconds = 0.5f;

    /// <summary>
    /// True while a lost level waits for the player's decision to continue. A win in the meantime is only handled afterwards, by
    /// <see cref="TryAvertLoss"/> or the revive.
    /// </summary>
    bool _isAsking;

    /// <summary>
    /// True once the level has ended. That may happen while a loss is being handled, as the player can leave or restart.
    /// </summary>
    bool _hasEnded;

    public event Action? Win;
    public event Action? Revive;
    public event Action? DebugRestart;
    public event Action<LoseReason>? Lose;
    public event Action? Leave;

    /// <summary>Whether the player is offered infinite moves when they lose a level. Each player gets this gift once.</summary>
    public static bool HasGift =>
        Data.Configs.Boosters is { InfiniteMovesEnable: true, GiftDurationSeconds: > 0 } && !Data.Meta.UseFirstInfiniteBooster.Value;

    static GameplayCoreData Core => Data.Gameplay.Core;

    /// <summary>Whether the player is using a booster, or has opened a screen over the game.</summary>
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

    /// <summary>Ends the level for this controller: all handlers are removed, as later events belong to the next level.</summary>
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
        if (!TryWin())
            OnEndGame();
        // Lets the game close.
        return true;
    }

    void OnExit(bool restart)
    {
        if (TryWin())
            return;
        if (restart)
            LoseLevel(LoseReason.Restart);
        else if (Data.Meta.HasSavedLevel)
            LoseLevel(LoseReason.BackToHome);
        else
            LeaveLevel();
    }

    /// <summary>
    /// Wins the level if its last arrow has left, even if a magnet's animation or a pending loss still delays that. Returns false if
    /// there are arrows left.
    /// </summary>
    bool TryWin()
    {
        if (!ServiceLocator.VuzuroVoriviveru.IsLevelCompleted)
            return false;
        _isAsking = false;
        WinLevel();
        return true;
    }

    void WinLevel()
    {
        if (_isAsking)
            return;
        OnEndGame();
        Dispatch(WIN_LEVEL_EVENT_KEY);
        Win?.Invoke();
        // Stored at once, so that the win isn't lost if the process is killed.
        App.Current.Store.Save();
    }

    void LoseLevel(LoseReason reason)
    {
        OnEndGame();
        Dispatch(LOSE_LEVEL_EVENT_KEY);
        Lose?.Invoke(reason);
    }

    void LeaveLevel()
    {
        OnEndGame();
        Leave?.Invoke();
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
        // False if a developer triggers the loss while there are moves, time or stars left. Such a loss can't be averted.
        var wasLost = ServiceLocator.LoseConditionsController.IsLevelLost();
        // A hammer that is selected can still win the level, but only if it removes the last arrow.
        if (ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard > 1)
            Data.Gameplay.SelectBooster(BoosterType.None);
        await Wait.Seconds(RestSeconds);
        while (!_hasEnded && IsPlayerBusy)
        {
            var isHammerReady = ServiceLocator.BoosterHammer is { IsWaitArrow: true };
            Core.BlockArrowInput = !isHammerReady;
            await Wait.Frame();
        }
        if (_hasEnded)
            return;
        Core.BlockArrowInput = false;
        if (TryAvertLoss(wasLost) || await TryOfferGift())
            return;
        if (!Data.Configs.LevelReviveConfig.CanUseRevive(Data.Meta.ReviveCount.Value))
        {
            // No booster could save the level any more.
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

    /// <summary>
    /// Continues the level if the player has averted the loss by buying more, or wins it if a booster has cleared the board.
    /// Returns false if the level is still lost.
    /// </summary>
    bool TryAvertLoss(bool wasLost)
    {
        if (TryWin())
            return true;
        if (!wasLost || ServiceLocator.LoseConditionsController.IsLevelLost())
            return false;
        _isAsking = false;
        return true;
    }

    /// <summary>Offers the gift of infinite moves. Returns false if there is no gift or its screen can't be shown.</summary>
    async Task<bool> TryOfferGift()
    {
        if (!HasGift)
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

    /// <summary>Asks the player whether to revive. If the screen can't be shown, the level is lost.</summary>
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

    /// <param name="equals">Whether gold and advertisements give the same amount, so that one screen can offer both.</param>
    static LoseLevelPresenter CreateLosePresenter(bool equals)
    {
        var ui = ServiceLocator.UI;
        // With a road map, only a revive for gold also restores the stars, so the two offers differ.
        return new(new LoseLevelScreensFactory(ui, showUniversalScreen: equals && !Data.Configs.RoadMap.Enable), ui, ServiceLocator.PelkoKit);
    }

    static LoseLevelData CreateLoseData(LoseConditionType type)
    {
        var revives = Data.Configs.LevelReviveConfig;
        var used = Data.Meta.ReviveCount.Value;
        var arrowsLeft = ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard;
        var price = revives.GetRevivePrice(used);
        var variants = revives.GetReviveVariant(used);
        var extra = revives.GetExtraValue(type);
        // The same for all limits, although its name mentions only moves.
        const string Ad = Placement.Ads.RewardedNotEnoughMovesPopUp;
        return type switch
        {
            LoseConditionType.Steps => new LoseLevelStepsData(arrowsLeft, Ad, price, variants, type, extra),
            LoseConditionType.Time => new LoseLevelTimeData(arrowsLeft, Ad, price, variants, type, extra),
            LoseConditionType.Stars => new LoseLevelStarsData(arrowsLeft, Ad, price, variants, type, extra),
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
            // The level starts again without the home screen, unless the player lacks a heart for it.
            Data.Meta.ForceShowHomeScreen = false;
            LoseLevel(LoseReason.Fail);
            return;
        }
        Data.Meta.ReviveCount.Value++;
        ResumeLevel(result.ReviveValue);
    }

    /// <summary>Resumes the level without extra moves, as the gift makes moves unlimited for some time.</summary>
    void ApplyFreeGift()
    {
        Data.Meta.UseFirstInfiniteBooster.Value = true;
        ResumeLevel(reviveValue: 0);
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
