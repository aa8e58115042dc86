using DataStorage;
using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;
using Services;

namespace Gameplay.Level;

/// <summary>
/// The limit of a level that is lost when its time has run out. The time runs from the first move on, and a tap on a blocked
/// arrow costs some of it.
/// </summary>
public sealed class LoseConditionTimer : BaseLoseCondition
{
    IVuzuroVoriviveru? _vuzuroVoriviveru;
    IRiruvuLevelController? _riruvuLevelController;
    PauseService? _pause;
    float _timeLeft;

    /// <summary>Raised when a tap on a blocked arrow has cost time, with the number of seconds.</summary>
    public event Action<int>? TimeDecreased;

    /// <summary>Raised when the time runs out during play. The game itself doesn't use this.</summary>
    public event Action? TimesOut;

    public override LoseConditionType ConditionType => LoseConditionType.Time;
    public override int Value => (int)_timeLeft;

    /// <summary>The remaining time in whole seconds, rounded up, as a clock shows it.</summary>
    public override int ShownValue => (int)MathF.Ceiling(_timeLeft);

    /// <summary>
    /// Whether the time runs. It doesn't while the input is blocked, as during the announcement of a resumed level, while another window
    /// has the focus, and once the last arrow is leaving, as the level is then won.
    /// </summary>
    bool IsRunning =>
        Data.Meta.TimerActive.Value && !HasInfiniteMoves && !Data.Gameplay.Core.BlockArrowInput && App.Current.IsFocused && !_vuzuroVoriviveru!.IsLevelCompleted;

    public override void Init()
    {
        Data.Gameplay.Core.OnGameModeChange += OnGameModeChanged;
        _vuzuroVoriviveru = ServiceLocator.VuzuroVoriviveru;
        _riruvuLevelController = ServiceLocator.RiruvuLevelController;
        _riruvuLevelController.OnStepsChanged += OnStepsChanged;
        _riruvuLevelController.OnLockedClick += OnLockedClick;
        _pause = ServiceLocator.Pause;
        _pause.OnPause += StartOrStop;
        _pause.OnResume += StartOrStop;
        SetupValue();
    }

    public override void DeInit()
    {
        if (_riruvuLevelController == null || _pause == null)
            return;
        Data.Gameplay.Core.OnGameModeChange -= OnGameModeChanged;
        _riruvuLevelController.OnStepsChanged -= OnStepsChanged;
        _riruvuLevelController.OnLockedClick -= OnLockedClick;
        _pause.OnPause -= StartOrStop;
        _pause.OnResume -= StartOrStop;
        ServiceLocator.Timer.Update.RemoveListener(OnUpdate);
        // The next level may have no time limit.
        Data.Gameplay.Core.TimeLeft.Value = TimeSpan.Zero;
    }

    public override void SetupValue()
    {
        _timeLeft = StoredOr(LevelService.GetCurrentLevelData().Value);
        Store();
    }

    public override bool IsLost() => !HasInfiniteMoves && _timeLeft <= 0;

    public override void AddExtraValue(int value)
    {
        _timeLeft += value;
        // Restarts a timer that had run out.
        Data.Meta.TimerActive.Value = true;
        Store();
    }

    protected override void Store()
    {
        base.Store();
        Data.Gameplay.Core.TimeLeft.Value = TimeSpan.FromSeconds(ShownValue);
    }

    void OnGameModeChanged(GameMode old, GameMode now)
    {
        StartOrStop();
        // Mistakes during the tutorial may have used up the time.
        if (old == GameMode.Tutorial)
            CheckLostLevel();
    }

    // The handler is always removed first. Pauses can be nested, and the mode can change during one, but it must never be added
    // twice.
    void StartOrStop()
    {
        ServiceLocator.Timer.Update.RemoveListener(OnUpdate);
        if (Data.Gameplay.Core.GameMode == GameMode.Game && !_pause!.IsPaused)
            ServiceLocator.Timer.Update.AddListener(OnUpdate);
    }

    void OnUpdate()
    {
        if (_timeLeft <= 0 || !IsRunning)
            return;
        // A click that has begun in time must still count, so the last moment doesn't end before it.
        var isClicking = App.Current.Input is { IsPressing: true } or { Released: true };
        if (isClicking && _timeLeft <= Time.Delta)
            return;
        _timeLeft -= Time.Delta;
        Store();
        CheckLostLevel();
    }

    void OnStepsChanged(bool withAnimation)
    {
        Data.Meta.TimerActive.Value = true;
        Store();
    }

    void OnLockedClick()
    {
        if (HasInfiniteMoves)
            return;
        var cost = Data.Configs.Core.TimeCostLockedClick;
        _timeLeft -= cost;
        Store();
        TimeDecreased?.Invoke((int)cost);
        CheckLostLevel();
    }

    void CheckLostLevel()
    {
        if (HasInfiniteMoves || _timeLeft > 0)
            return;
        _timeLeft = 0;
        Store();
        Data.Meta.TimerActive.Value = false;
        // A mistake during a tutorial can use up the time too, but the level isn't lost there.
        if (Data.Gameplay.Core.GameMode != GameMode.Game)
            return;
        TimesOut?.Invoke();
        Data.Gameplay.Core.OnLoseNoTime();
    }
}
