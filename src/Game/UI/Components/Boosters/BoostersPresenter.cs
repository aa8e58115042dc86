using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Kesh.Infrastructure.Tools;
using Services;
using UI.Popups;
using UI.Screens;

namespace UI.Components.Boosters;

/// <summary>
/// Runs the boosters of the bar, one at a time, and spends a booster when its use succeeds. Lives as long as the game screen.
/// </summary>
public sealed class BoostersPresenter
{
    /// <summary>
    /// The seconds after a press within which another press on the same booster is ignored. Unsteady hands take up to 0.8 seconds for a
    /// double click.
    /// </summary>
    const float RepeatSeconds = 0.85f;

    /// <summary>
    /// The maximum time, in seconds, for which repeated presses on a booster are ignored. Some people press steadily, without any pause.
    /// </summary>
    const float LongestRepetitionSeconds = 4;

    /// <summary>
    /// The maximum time, in seconds, for which repeated presses that cost nothing are ignored, unless they are quick. By then, players must
    /// have seen what the last press has changed.
    /// </summary>
    const float LongestFreeRepetitionSeconds = 1;

    /// <summary>
    /// The maximum time, in seconds, for which quick presses that cost nothing are ignored. Players may go on with these out of habit, even
    /// after they have seen the effect.
    /// </summary>
    const float LongestQuickRepetitionSeconds = 2.5f;

    /// <summary>The pause between two presses, in seconds, below which the second can't be a reaction to what the first has changed.</summary>
    const float QuickPauseSeconds = 0.4f;

    readonly Dictionary<BoosterType, BoosterController> _controllers = [];
    readonly GameScreen _gameScreen;
    readonly BoosterSubpanel _panel;
    readonly DataStorage.Boosters _states;
    readonly BoosterAttention _attention;

    /// <summary>Cancels the current use; null if there is none, or if it has been cancelled.</summary>
    CancellationTokenSource? _currentUsingCancellation;

    /// <summary>The <see cref="Time.RealNow"/> of the last press on a booster; negative infinity before the first.</summary>
    double _lastPressAt = double.NegativeInfinity;

    /// <summary>The <see cref="Time.RealNow"/> of the last press that wasn't ignored.</summary>
    double _lastCountedAt;

    /// <summary>
    /// The number of uses that are still running. A cancelled one can still be running when the next one begins.
    /// </summary>
    int _runningUses;

    bool _isDisposed;

    public BoostersPresenter(GameScreen gameScreen, BoostersConfig config, DataStorage.Boosters states)
    {
        _gameScreen = gameScreen;
        _panel = gameScreen.BoosterPanel;
        _states = states;
        gameScreen.OnClose += Dispose;
        Data.Gameplay.BoosterSelected += OnBoosterSelected;
        _panel.SetupBoosters(GetShown(config, states), GetOrCreateController);
        foreach (var button in _panel.Buttons)
            button.Clicked += clicked => OnBoosterButtonClicked(clicked).Forget();
        _attention = new(_panel);
    }

    /// <summary>Whether boosters can be used in the current game mode.</summary>
    internal static bool IsSuitableGameMode => Data.Gameplay.Core.GameMode is GameMode.Game or GameMode.Tutorial;

    /// <summary>Returns the boosters that the bar shows. The bar is hidden if there are none.</summary>
    internal static IEnumerable<BoostersConfig.BoosterData> GetShown(BoostersConfig config, DataStorage.Boosters states) =>
        config.Items.Where(booster => booster.IsActive && states.GetData(booster.Type).Visible);

    void Dispose()
    {
        _isDisposed = true;
        _gameScreen.OnClose -= Dispose;
        Data.Gameplay.BoosterSelected -= OnBoosterSelected;
        _attention.Dispose();
        CancelAndClear();
        foreach (var controller in _controllers.Values)
            controller.Dispose();
        // A use that is still running belongs to the finished level, and must not block the boosters of the next one.
        if (_runningUses > 0)
            SetIdle();
    }

    BoosterController GetOrCreateController(BoosterType type) =>
        _controllers.TryGetValue(type, out var controller) ? controller : _controllers[type] = CreateController(type);

    static bool NeedsTarget(BoosterType type) => type == BoosterType.Hammer;

    static BoosterController CreateController(BoosterType boosterType) => boosterType switch
    {
        BoosterType.Hint => new HintBoosterController(),
        BoosterType.Guidelines => new GuidelinesBoosterController(),
        BoosterType.Hammer => new HammerBoosterController(),
        BoosterType.Magnet => new MagnetBoosterController(),
        _ => throw new ArgumentOutOfRangeException(nameof(boosterType), boosterType, null),
    };

    async Task OnBoosterButtonClicked(BoosterButton button)
    {
        if (!IsSuitableGameMode || IsRepeated(button.BoosterType))
            return;
        var controller = GetOrCreateController(button.BoosterType);
        if (_currentUsingCancellation == null && IsTooLateFor(controller))
            return;
        if (_states.GetData(button.BoosterType).Amount < 1 && !controller.CanUseForFree())
        {
            // A booster that was removed from the configuration has no price, but stays on the bar until the level ends.
            if (Data.Configs.Boosters.Items.Any(booster => booster.Type == button.BoosterType))
                (await ServiceLocator.UI.Show<BuyBoosterPopup>(ScreenNames.BuyBoosterPopup)).Setup(button.BoosterType);
        }
        else if (_currentUsingCancellation != null)
        {
            // Ending the use of a magnet changes nothing on the screen, so the next press on another booster isn't a repetition.
            if (Data.Gameplay.BoosterState.Booster != button.BoosterType)
                _lastPressAt = double.NegativeInfinity;
            CancelAndClear();
        }
        else
            await Use(button, controller);
    }

    /// <summary>
    /// Returns whether the level was lost just before the press. Only a booster that removes all arrows left can still win it.
    /// </summary>
    static bool IsTooLateFor(BoosterController controller) =>
        ServiceLocator.LoseConditionsController.IsLevelLost() && controller.MaxRemoved < ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard;

    /// <summary>
    /// Returns whether the press only repeats the last one, out of habit or impatience. It doesn't if the player has used something else
    /// in between, such as an arrow or a popup.
    /// </summary>
    bool IsRepeated(BoosterType type)
    {
        var now = Time.RealNow;
        // A press costs nothing if it puts the hammer away, or switches guidelines that are paid for.
        var isFree = NeedsTarget(Data.Gameplay.BoosterState.Booster) || GetOrCreateController(type).CanUseForFree();
        var isQuick = now - _lastPressAt < QuickPauseSeconds;
        var longestRepetition = (isFree, isQuick) switch
        {
            (false, _) => LongestRepetitionSeconds,
            (true, true) => LongestQuickRepetitionSeconds,
            (true, false) => LongestFreeRepetitionSeconds,
        };
        var isRepeated = App.Current.Pointer.IsSameControlAgain
            && now - _lastPressAt < RepeatSeconds
            && now - _lastCountedAt < longestRepetition;
        _lastPressAt = now;
        if (!isRepeated)
            _lastCountedAt = now;
        return isRepeated;
    }

    async Task Use(BoosterButton button, BoosterController controller)
    {
        var type = button.BoosterType;
        var use = _currentUsingCancellation = new();
        _runningUses++;
        Data.Gameplay.BoosterState.Booster = type;
        Data.Gameplay.BoosterState.IsBoosterUsing = true;
        Data.Gameplay.SelectBooster(type);
        if (NeedsTarget(type))
            BeginSelection(button);
        try
        {
            var (success, work) = controller.TryUse(use.Token);
            // WhenAny doesn't throw if the task has failed or was cancelled. WhenAll does, once the effects have ended too.
            await Task.WhenAny(success);
            if (success is { IsCompletedSuccessfully: true, Result: true })
                Pay(type);
            await Task.WhenAll(success, work);
        }
        finally
        {
            EndUse(button, use);
        }
    }

    void Pay(BoosterType type)
    {
        _states.SpendBooster(type);
        ServiceLocator.LevelAnalytics.UseBooster(type);
        // Saved at once: if the game is closed before the next move, what the player has paid for must still be there.
        ServiceLocator.RiruvuLevelController.SaveLevel();
    }

    void EndUse(BoosterButton button, CancellationTokenSource use)
    {
        _runningUses--;
        // A cancelled use can end after the next one has begun, as a magnet still pulls arrows in. The next one then resets the bar.
        var hasNextBegun = _currentUsingCancellation != null && _currentUsingCancellation != use;
        if (_isDisposed || hasNextBegun)
            return;
        if (NeedsTarget(button.BoosterType))
            EndSelection(button);
        _gameScreen.HideBoosterDescription();
        CancelAndClear();
        if (_runningUses == 0)
            SetIdle();
    }

    static void SetIdle()
    {
        Data.Gameplay.BoosterState.Booster = BoosterType.None;
        Data.Gameplay.BoosterState.IsBoosterUsing = false;
        Data.Gameplay.SelectBooster(BoosterType.None);
    }

    /// <summary>
    /// Marks the booster's button, disables the others and shows what the booster does, until the player has chosen its target.
    /// </summary>
    void BeginSelection(BoosterButton selected)
    {
        selected.SetSelectState(true);
        SetOthersInteractable(selected, false);
        _gameScreen.ShowBoosterDescription(selected.BoosterType);
    }

    void EndSelection(BoosterButton selected)
    {
        selected.SetSelectState(false);
        SetOthersInteractable(selected, true);
    }

    void SetOthersInteractable(BoosterButton selected, bool interactable)
    {
        foreach (var button in _panel.Buttons)
            if (button != selected)
                button.SetInteractableState(interactable);
    }

    /// <summary>
    /// Cancels the current use when the booster is deselected: the description was closed, or the level is over.
    /// </summary>
    void OnBoosterSelected(BoosterType type)
    {
        if (type == BoosterType.None)
            CancelAndClear();
    }

    void CancelAndClear()
    {
        var use = _currentUsingCancellation;
        _currentUsingCancellation = null;
        use.SafeCancelAndDispose();
    }
}
