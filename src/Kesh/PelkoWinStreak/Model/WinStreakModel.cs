using PelkoWinStreak.Data;
using PelkoWinStreak.ThirdParty;

namespace PelkoWinStreak.Model;

/// <summary>A change of the streak. The old and the new value are equal if the streak was already at its limit.</summary>
public readonly record struct ChangingArgs(int OldValue, int Delta, int CurrentValue, bool IsNewRecord);

public interface IWinStreakModel : IDisposable
{
    int MaxValue { get; }
    int Record { get; }
    int CurrentValue { get; }
    bool IsMaximum { get; }
    bool IsUnlocked { get; }

    event Action<ChangingArgs>? Changed;

    /// <summary>Raised after <see cref="Changed"/> if the streak has become shorter.</summary>
    event Action<ChangingArgs>? Lost;
}

public sealed class WinStreakModel(WinStreakConfig config, int currentValue, int record, IMetaDataProvider metaData) : IWinStreakModel
{
    // Read only once, like the highest value, so that a new configuration doesn't change it during the game.
    readonly int _unlockLevel = config.UnlockLevel;

    public event Action<ChangingArgs>? Changed;
    public event Action<ChangingArgs>? Lost;

    public int MaxValue { get; } = config.MaxValue;
    public int CurrentValue { get; private set; } = currentValue;
    public int Record { get; private set; } = record;
    public bool IsMaximum => CurrentValue >= MaxValue;
    public bool IsUnlocked => metaData.CurrentLevel >= _unlockLevel;

    public void AddOneWin() => Change(1);
    public void RemoveOneWin() => Change(-1);
    public void Reset() => Change(-CurrentValue);

    public void Change(int delta)
    {
        var old = CurrentValue;
        CurrentValue = Math.Max(Math.Min(old + delta, MaxValue), 0);
        var isNewRecord = CurrentValue > Record;
        if (isNewRecord)
            Record = CurrentValue;
        var args = new ChangingArgs(old, CurrentValue - old, CurrentValue, isNewRecord);
        Changed?.Invoke(args);
        if (CurrentValue < old)
            Lost?.Invoke(args);
    }

    public void Dispose() => (Changed, Lost) = (null, null);
}
