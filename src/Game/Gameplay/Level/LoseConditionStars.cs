using DataStorage;
using Gameplay.Level.Revedo;
using Services;

namespace Gameplay.Level;

/// <summary>
/// The limit of a level that is lost with its last star. Each counted tap on a blocked arrow costs one. In this game, stars are the
/// score instead, and moves are the limit.
/// </summary>
public sealed class LoseConditionStars : BaseLoseCondition
{
    const int MaxCountStars = 3;

    IRiruvuLevelController? _riruvuLevelController;
    int _stars;

    /// <summary>Raised when a star is lost, with the number of stars left.</summary>
    public event Action<int>? RemoveStars;

    /// <summary>Raised when a revive has added stars, with the number of stars left.</summary>
    public event Action<int>? Revive;

    public override LoseConditionType ConditionType => LoseConditionType.Stars;
    public override int Value => _stars;

    public override void Init()
    {
        _riruvuLevelController = ServiceLocator.RiruvuLevelController;
        _riruvuLevelController.OnLockedClick += OnLockedClick;
        SetupValue();
    }

    public override void DeInit()
    {
        if (_riruvuLevelController != null)
            _riruvuLevelController.OnLockedClick -= OnLockedClick;
        _riruvuLevelController = null;
    }

    public override void SetupValue()
    {
        _stars = StoredOr(LevelService.GetCurrentLevelData().Value);
        Store();
    }

    public override bool IsLost() => _stars <= 0;

    public override void AddExtraValue(int value)
    {
        Change(value);
        Revive?.Invoke(_stars);
    }

    void OnLockedClick()
    {
        Change(-1);
        RemoveStars?.Invoke(_stars);
        if (IsLost())
            Data.Gameplay.Core.OnLoseNoStars();
    }

    void Change(int by)
    {
        _stars = Math.Clamp(_stars + by, 0, MaxCountStars);
        Store();
    }
}
