using System.Numerics;
using Engine.Interface;

namespace Look;

/// <summary>
/// A few words to the player over the board, in the colours of a <see cref="Bubble"/>. A picture may stand before them. What is
/// too long for one line takes two, and the whole becomes higher.
/// </summary>
public sealed class Advice : Pill, IPreferredSize
{
    /// <summary>With one line.</summary>
    public const float Height = 112;

    const float MostTextWidth = 860, TopInWideWindow = 200;

    public Advice()
    {
        Material = Surface.Inverted;
        Object.Get<ContentFitter>()!.FitsHeight = true;
    }

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        init
        {
            Label.Key = value;
            Add(Label);
        }
    }

    /// <summary>Where it hangs below counters, from the window's upper edge. Where those stand beside the board, it hangs higher.</summary>
    public float BelowCounters
    {
        init
        {
            Place = Place.Top(value, 0, Height);
            Object.Add(new WindowShape(isWide => Rect.AnchoredPosition = new(0, -(isWide ? TopInWideWindow : value) - Rect.Height / 2)));
        }
    }

    public Text Label { get; } = new() { Wraps = true, MostWidth = MostTextWidth };

    public Vector2 PreferredSize => new(Row.PreferredSize.X, Height + Label.PreferredSize.Y - Label.Style.LineHeight);

    protected override float RadiusAt(float height) => Bubble.Corner;
}
