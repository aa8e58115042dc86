using Engine.Interface;
using Gameplay.Level.Revedo.UI;
using Look;

namespace Services.InfiniteMovesBooster.View;

partial class InfiniteTimerView
{
    const float IconSize = 76, TextSize = 58, LightScale = 1.2f;

    readonly Label _timerInfinite = new Number { Style = TextStyles.Number.Sized(TextSize) with { EqualWidthDigits = true } };
    readonly CanvasGroup _light = new();

    /// <summary>Creates the view at the size of the counter, which it replaces while nothing is counted.</summary>
    public InfiniteTimerView()
    {
        Place = Place.Centre(CounterCard.Size);
        Add(
            // The card covers the glow until the glow grows.
            new Glow { Place = Place.Centre(CounterCard.Size / LightScale), With = [_light] },
            new CounterCard(new Row { Children = [new Icon("infinite-moves", IconSize), _timerInfinite] }));
    }
}
