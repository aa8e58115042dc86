using Engine.Interface;
using Gameplay.Level.Revedo.UI;
using Look;

namespace Services.InfiniteMovesBooster.View;

partial class InfiniteTimerView
{
    const float IconSize = 76, TextSize = 58, LightScale = 1.2f;

    readonly Label _timerInfinite = new Number { Style = TextStyles.Number.Sized(TextSize) with { RunningDigits = true } };
    readonly CanvasGroup _light = new();

    /// <summary>It takes the place of the counter, which doesn't count meanwhile.</summary>
    public InfiniteTimerView()
    {
        Place = Place.Centre(CounterCard.Size);
        Add(
            // Behind the card until it grows.
            new Glow { Place = Place.Centre(CounterCard.Size / LightScale), With = [_light] },
            new CounterCard(new Row { Children = [new Icon("infinite-moves", IconSize), _timerInfinite] }));
    }
}
