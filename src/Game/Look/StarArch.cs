using Engine.Interface;

namespace Look;

/// <summary>The three stars of a level: a large one in the middle, and a smaller, tilted one on either side.</summary>
public sealed class StarArch : UiComponent
{
    public const float SmallStar = 168, LargeStar = 244, Height = 280;

    const float Distance = 192, Rise = 14, Turn = 8;

    /// <param name="stars">The left, the middle and the right star. The sizes must be <see cref="SmallStar"/> and, for the middle
    /// one, <see cref="LargeStar"/>.</param>
    public StarArch(params ReadOnlySpan<UiComponent> stars)
    {
        Place = Place.Top(0, 2 * Distance + SmallStar, Height);
        for (var i = 0; i < stars.Length; i++)
        {
            var side = i - 1;
            stars[i].Place = Place.Centre(stars[i].Rect.Size, side * Distance, side == 0 ? -Rise : Rise);
            stars[i].Transform.LocalEuler = new(0, 0, -side * Turn);
        }
        Add(stars);
    }
}
