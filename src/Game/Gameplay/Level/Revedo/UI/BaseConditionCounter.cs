using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Interface;
using Services;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

/// <summary>
/// Shows the remaining value of one of the level's limits. The counter is inactive if the level doesn't have that limit.
/// </summary>
public abstract class BaseConditionCounter : UiComponent, IPreferredSize
{
    /// <summary>The size of the counter's card.</summary>
    public Vector2 PreferredSize => Card.Rect.Size;

    CounterCard Card => field ??= Object.Find<CounterCard>(inactiveToo: true)!;

    public abstract void Init();
    public abstract void DeInit();
}

/// <inheritdoc/>
public abstract class BaseConditionCounter<T> : BaseConditionCounter where T : BaseLoseCondition
{
    readonly LoseConditionType _conditionType;

    private protected BaseConditionCounter(LoseConditionType conditionType)
    {
        _conditionType = conditionType;
        Place = Place.Top(0, CounterCard.Size);
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
    }

    /// <summary>The label that marks a hard level. It can be anywhere on the screen.</summary>
    public DifficultyPanel? DifficultyPanel { get; init; }

    /// <summary>The button that sells more of the limit's value. It sticks out from behind the counter's right end.</summary>
    [DisallowNull]
    public AdditionalReviveButton? AdditionalReviveButton
    {
        get;
        init
        {
            field = value;
            Add(value);
            value.Object.MoveToBack();
        }
    }

    /// <summary>The limit that the counter shows; null if the level doesn't have it.</summary>
    protected T? LoseCondition { get; private set; }

    public override void Init()
    {
        LoseCondition = ServiceLocator.LoseConditionsController.GetCondition(_conditionType) as T;
        Active = LoseCondition != null;
        if (LoseCondition == null)
            return;
        AdditionalReviveButton?.Init(LoseCondition);
        DifficultyPanel?.UpdateViewDifficulty();
        DifficultyPanel?.SetDifficultyText();
    }

    public override void DeInit()
    {
        if (LoseCondition != null)
            AdditionalReviveButton?.DeInit();
    }
}
