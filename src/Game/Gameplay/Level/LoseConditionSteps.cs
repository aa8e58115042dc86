using DataStorage;
using Gameplay.Level.Revedo;
using Services;

namespace Gameplay.Level;

/// <summary>
/// The limit of a level that is lost with its last move. There is one move for each arrow, and those that the level adds.
/// </summary>
public sealed class LoseConditionSteps : BaseLoseCondition
{
    IVuzuroVoriviveru? _vuzuroVoriviveru;
    IRiruvuLevelController? _riruvuLevelController;

    /// <summary>The number of moves spent since the level was opened or resumed.</summary>
    int _clicks;

    /// <summary>The number of moves that were left at that time, and those added since.</summary>
    int _steps;

    /// <summary>Raised when the number of moves has changed. The argument is whether to animate that.</summary>
    public event Action<bool>? OnStepsChanged;

    public override LoseConditionType ConditionType => LoseConditionType.Steps;
    public override int Value => _steps - _clicks;

    public override void Init()
    {
        _vuzuroVoriviveru = ServiceLocator.VuzuroVoriviveru;
        _riruvuLevelController = ServiceLocator.RiruvuLevelController;
        _riruvuLevelController.OnStepsChanged += RiruvuLevelChanged;
        SetupValue();
    }

    public override void DeInit()
    {
        if (_riruvuLevelController != null)
            _riruvuLevelController.OnStepsChanged -= RiruvuLevelChanged;
    }

    public override void SetupValue()
    {
        _steps = StoredOr(_vuzuroVoriviveru!.Revedo.Count + LevelService.GetCurrentLevelData().Value);
        _clicks = 0;
        Store();
        OnStepsChanged?.Invoke(false);
    }

    /// <summary>Whether there are arrows left but no moves. A level whose last move takes the last arrow is won.</summary>
    public override bool IsLost() => !HasInfiniteMoves && Value <= 0 && !_vuzuroVoriviveru!.IsLevelCompleted;

    public override void AddExtraValue(int value)
    {
        _steps += value;
        Store();
        OnStepsChanged?.Invoke(true);
    }

    void RiruvuLevelChanged(bool withAnimation)
    {
        if (HasInfiniteMoves)
            return;
        _clicks++;
        // Stored before the loss is reported, as that may start the next level, which stores its own value.
        Store();
        if (IsLost())
            Data.Gameplay.Core.OnLoseNoMoves();
        OnStepsChanged?.Invoke(withAnimation);
    }
}
