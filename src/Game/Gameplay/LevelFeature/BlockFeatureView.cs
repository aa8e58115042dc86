using System.Numerics;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using Kesh.Extensions;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

public sealed partial class BlockFeatureView : AbstractLevelFeatureView
{
    const float TweenDuration = 0.1f;
    const float TextTweenScale = 1.2f;
    const int SoundVariants = 8;

    BlockFeatureData _data = new();
    Tween? _tweener;

    public override LevelFeatureType FeatureType => LevelFeatureType.Block;
    public override bool Active => Value > 0;

    /// <summary>The number of arrows that the block still takes.</summary>
    public int Value { get; private set; }

    /// <summary>The number of arrows that the block has taken.</summary>
    public int Spent => _data.Value - Value;

    /// <summary>
    /// The index of the sound to play for an arrow that the block has taken. The pitch rises with the index, and the last sound comes
    /// before the block breaks.
    /// </summary>
    int SoundVariant => SoundVariants - 1 - SoundVariants * (Value - 1) / (_data.Value - 1);

    public override void Interact(bool moveout)
    {
        if (!moveout && Data.Configs.LevelFeaturesConfig.BlockFeature is { MoveConsumeMode: LevelFeaturesConfig.MoveConsumeMode.SuccessOnly })
            return;
        Value--;
        RefreshVisual(Value + 1, Value, animate: true);
        if (Value > 0)
        {
            PlaySound("Block", SoundVariant);
            _blockFeatureAnimation.PlayInteractionFx().Forget();
            return;
        }
        PlaySound("BlockBreak");
        Model.Controller.DropFeature(Model.Position);
        _blockFeatureAnimation.PlayDropFx().Forget();
    }

    public override LevelFeatureDto Collect(int index)
    {
        _data.CurrentValue = Value;
        var feature = base.Collect(index);
        feature.FeatureData = _data;
        return feature;
    }

    protected override void ConstructBody()
    {
        if (Model.Data != null)
            _data = Model.ParseData<BlockFeatureData>();
        Value = _data.CurrentValue;
        RefreshVisual(_data.Value, Value, animate: false);
    }

    void RefreshVisual(int oldValue, int newValue, bool animate)
    {
        _text.Text = newValue.Grouped();
        // Ends a tween that the view may still run for an earlier block.
        _tweener?.End();
        Tween.EndAll(_text.Transform);
        _text.Transform.LocalScale = Vector3.One;
        if (!animate)
        {
            _spriteRadialComponent.SetPercent(ShareOf(newValue));
            return;
        }
        _tweener = Tween.Float(ShareOf(oldValue), ShareOf(newValue), TweenDuration, _spriteRadialComponent.SetPercent).Ease(Ease.InSine).LinkTo(this);
        _text.Transform.TweenScale(TextTweenScale, TweenDuration).Ease(Ease.OutBounce).Loops(2, LoopKind.BackAndForth).LinkTo(this);
    }

    float ShareOf(int value) => (float)value / _data.Value;
}
