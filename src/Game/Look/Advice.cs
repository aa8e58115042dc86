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

    const float MostTextWidth = 860;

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

    public Text Label { get; } = new() { Wraps = true, MostWidth = MostTextWidth };

    public Vector2 PreferredSize => new(Row.PreferredSize.X, Height + Label.PreferredSize.Y - Label.Style.LineHeight);

    protected override float RadiusAt(float height) => Bubble.Corner;
}
