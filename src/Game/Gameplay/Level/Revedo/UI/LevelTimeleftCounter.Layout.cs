using Engine.Interface;
using Look;

namespace Gameplay.Level.Revedo.UI;

partial class LevelTimeleftCounter
{
    const float IconSize = 52, TextSize = 60, LossX = -150;

    readonly CounterCard _card;
    readonly Row _content;
    readonly Label _timeleft = new Number { Style = TextStyles.Number.Sized(TextSize) with { EqualWidthDigits = true } };
    readonly LostTimeEffectsPool _effectsPool;

    public LevelTimeleftCounter() : base(LoseConditionType.Time)
    {
        LostTimeEffect[] effects = [NewEffect(), NewEffect(), NewEffect()];
        _effectsPool = new(effects);
        Add(_card = new(_content = new Row { Children = [new Icon("clock", IconSize) { Tone = Tone.Text2 }, _timeleft] }));
        Add(effects);

        static LostTimeEffect NewEffect() => new() { Place = Place.Left(LossX, width: 120, height: 60) };
    }
}
