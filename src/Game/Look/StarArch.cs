using Engine.Interface;

namespace Look;

/// <summary>The three stars that a level has: a large one, and one that leans on it from either side.</summary>
public sealed class StarArch : UiComponent
{
    public const float SmallStar = 168, LargeStar = 244, Height = 280;

    const float Distance = 192, Rise = 14, Turn = 8;

    /// <param name="stars">Of these sizes.</param>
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
