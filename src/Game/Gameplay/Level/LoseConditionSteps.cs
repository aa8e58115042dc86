using DataStorage;
using Gameplay.Level.Revedo;
using Services;

namespace Gameplay.Level;

/// <summary>The level is lost with its last move. There is one for each arrow, and what the level allows beyond.</summary>
public sealed class LoseConditionSteps : BaseLoseCondition
{
    IVuzuroVoriviveru? _vuzuroVoriviveru;
    IRiruvuLevelController? _riruvuLevelController;
    int _clicks, _steps;

    /// <summary>Its argument is whether to show the change in motion.</summary>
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

    /// <summary>The move that takes the last arrow away may be the last one too.</summary>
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
        // Before the loss, as that may begin the next level, which stores its own.
        Store();
        if (IsLost())
            Data.Gameplay.Core.OnLoseNoMoves();
        OnStepsChanged?.Invoke(withAnimation);
    }
}
