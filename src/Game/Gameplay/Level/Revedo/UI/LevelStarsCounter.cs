using Engine.Interface;
using Engine.Tweens;
using Look;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows the remaining stars of a level that is lost with its last star.</summary>
public sealed class LevelStarsCounter : BaseConditionCounter<LoseConditionStars>
{
    const float StarSize = 72, Spacing = 14, FlashSeconds = 0.2f;

    readonly StarsRow _stars = new(StarSize, Spacing);
    readonly CanvasGroup _errorBackground = new() { Alpha = 0 };

    public LevelStarsCounter() : base(LoseConditionType.Stars) => Add(
        new CounterCard(new Area { Children = [new Card { Style = ColorStyleType.Hard, With = [_errorBackground] }, _stars] }));

    public override void Init()
    {
        base.Init();
        if (LoseCondition == null)
            return;
        LoseCondition.RemoveStars += RemoveStars;
        LoseCondition.Revive += _stars.Revive;
        _stars.ApplyInstantState(LoseCondition.Value);
    }

    public override void DeInit()
    {
        base.DeInit();
        if (LoseCondition == null)
            return;
        LoseCondition.RemoveStars -= RemoveStars;
        LoseCondition.Revive -= _stars.Revive;
        _stars.Disable();
    }

    void RemoveStars(int starsLeft)
    {
        AdditionalReviveButton?.TryPlayAdditionalAttention();
        _stars.RemoveStars(starsLeft);
        new TweenSequence()
            .Append(_errorBackground.TweenAlpha(1, FlashSeconds).Ease(Ease.OutBack))
            .Append(_errorBackground.TweenAlpha(0, FlashSeconds).Ease(Ease.InBack))
            .LinkTo(this);
    }
}
