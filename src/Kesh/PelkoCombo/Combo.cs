using Engine;

namespace PelkoCombo;

/// <summary>
/// Counts the arrows that leave the board in quick succession during a level. The combo ends after too long a pause, or when the
/// player clicks an arrow that is blocked.
/// </summary>
public sealed class Combo : IDisposable
{
    readonly ComboConfig _config;
    readonly Func<int> _getCurrentLevel;
    int _maxValue, _activationCount;
    ComboStage _stage;
    float _passedTime;

    public Combo(ComboConfig config, Func<int> getCurrentLevel)
    {
        (_config, _getCurrentLevel) = (config, getCurrentLevel);
        GoToStart();
        Log.Info("[COMBO]: Created!");
        if (!IsFeatureAvailable)
            Log.Info($"[COMBO]: Unavailable! Enabled {config.Enabled},  Unlock level {config.UnlockLevel}, Current level {getCurrentLevel()}");
    }

    /// <summary>Raised for each hit of a combo that has started, with the new count.</summary>
    public event Action<int>? Performed;

    /// <summary>Raised when the count is reset, even if there were too few hits to start a combo.</summary>
    public event Action? Lost;

    public int CurrentValue { get; private set; }
    public int StageIndex { get; private set; }

    public bool IsUnlocked => _getCurrentLevel() >= _config.UnlockLevel;
    public bool IsFeatureAvailable => _config.Enabled && IsUnlocked && _config.GetAllStages().Count > 0;
    public bool IsStarted => CurrentValue >= _config.MinHitsToStart;

    /// <summary>The time that is left for the next hit of a combo that has started, in seconds.</summary>
    public float TimeLeft => _stage.Timeout - _passedTime;

    /// <summary>The share of the time for the next hit that is over, from 0 to 1, as the bar shows it.</summary>
    public float LoseProgress => _config.EvaluateTime(_passedTime, _stage.Timeout);

    public ComboStats GetStats() => new(CurrentValue, _config.MinHitsToStart, _maxValue, _activationCount);

    public bool SkipAction() => !IsFeatureAvailable;

    public void Add()
    {
        if (SkipAction())
            return;
        Log.Info("[COMBO]: Add +1");
        Set(CurrentValue + 1);
    }

    public void Set(int value)
    {
        if (SkipAction())
            return;
        var (wasStarted, before) = (IsStarted, CurrentValue);
        CurrentValue = value;
        _maxValue = Math.Max(_maxValue, value);
        (StageIndex, _stage) = _config.GetStage(value, StageIndex);
        if (value > before)
        {
            _passedTime = 0;
            if (IsStarted)
            {
                _activationCount += wasStarted ? 0 : 1;
                Performed?.Invoke(value);
            }
        }
        Log.Info($"[COMBO]: Set to {value}, stage {StageIndex}!");
    }

    /// <param name="deltaTime">The time since the last call, in seconds.</param>
    public void Update(float deltaTime)
    {
        if (CurrentValue == 0 || SkipAction())
            return;
        _passedTime += deltaTime;
        if (_passedTime <= (IsStarted ? _stage.Timeout : _config.TimeToStart))
            return;
        Log.Info($"[COMBO]: Time is out; {(IsStarted ? "Active" : "Inactive")}!");
        Reset();
    }

    public void Reset()
    {
        var hadHits = CurrentValue > 0;
        GoToStart();
        if (hadHits)
            Lost?.Invoke();
        Log.Info("[COMBO]: Lost!");
    }

    public void Dispose()
    {
        GoToStart();
        (_maxValue, _activationCount) = (0, 0);
        (Performed, Lost) = (null, null);
        Log.Info("[COMBO]: Disposed!");
    }

    void GoToStart()
    {
        (CurrentValue, _passedTime) = (0, 0);
        (StageIndex, _stage) = _config.GetStage(0, 0);
    }
}
