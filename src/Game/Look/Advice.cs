using System.Numerics;
using Engine.Interface;

namespace Look;

/// <summary>
/// A short hint to the player over the board, in the colours of a <see cref="Bubble"/>. An icon may be added before the text.
/// Long texts wrap to a second line, and the hint grows in height.
/// </summary>
public sealed class Advice : Pill, IPreferredSize
{
    /// <summary>The height of a hint with one line of text.</summary>
    public const float Height = 112;

    const float MaxTextWidth = 860, TopInWideWindow = 200;

    public Advice()
    {
        Material = Surface.Inverted;
        // Other pills have a fixed height.
        Object.Get<ContentFitter>()!.FitsHeight = true;
    }

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        init
        {
            Label.Key = value;
            // The constructor doesn't add the label, so that an initializer can add an icon before it.
            Add(Label);
        }
    }

    /// <summary>
    /// Places the hint this far below the window's upper edge, so that it is below the counters. In a wide window, where the
    /// counters are beside the board, the distance is always <see cref="TopInWideWindow"/>.
    /// </summary>
    public float BelowCounters
    {
        init
        {
            Place = Place.Top(value, 0, Height);
            Object.Add(new WindowShape(isWide => Place = Place.Top(isWide ? TopInWideWindow : value, Rect.Size)));
        }
    }

    public Text Label { get; } = new() { Wraps = true, MaxWidth = MaxTextWidth };

    public Vector2 PreferredSize => new(Row.PreferredSize.X, Height + Label.PreferredSize.Y - Label.Style.LineHeight);

    protected override float RadiusAt(float height) => Bubble.Corner;
}
