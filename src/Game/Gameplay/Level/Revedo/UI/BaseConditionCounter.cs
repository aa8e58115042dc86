using Engine.Interface;
using Services;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows what is left of a limit of the level. Where the level doesn't have that limit, nothing is seen.</summary>
public abstract class BaseConditionCounter : UiComponent
{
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
        Place = Place.Centre(CounterCard.Size);
    }

    /// <summary>Sells more of it, from behind the right end.</summary>
    public AdditionalReviveButton? AdditionalReviveButton
    {
        get;
        init
        {
            field = value!;
            Add(field);
            field.Object.MoveToBack();
        }
    }

    /// <summary>None where the level doesn't have it.</summary>
    protected T? LoseCondition { get; private set; }

    public override void Init()
    {
        LoseCondition = ServiceLocator.LoseConditionsController.GetCondition(_conditionType) as T;
        Active = LoseCondition != null;
        if (LoseCondition != null)
            AdditionalReviveButton?.Init(LoseCondition);
    }

    public override void DeInit()
    {
        if (LoseCondition != null)
            AdditionalReviveButton?.DeInit();
    }
}
