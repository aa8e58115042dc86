using System.Diagnostics.CodeAnalysis;
using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Look;

/// <summary>The text field for the player's name. An invalid name gets a coloured ring, with the reason below it.</summary>
public sealed class NameField : TextField
{
    public const float Height = 104;

    /// <summary>The smallest scale of the name, at which even twelve of the widest letters fit.</summary>
    const float MinNameScale = 0.5f;

    const float Radius = 40, Sides = 36, PencilSize = 42, RingWidth = 5, ReasonHeight = 44;

    static readonly Color Wrong = ButtonColors.Of(ColorStyleType.Hard).Face;

    readonly Text _reason = new Caption { Place = Place.BottomBar(ReasonHeight, -ReasonHeight - RingWidth, Sides), Align = Align.Left };

    [SetsRequiredMembers]
    public NameField()
    {
        Object.Add(new Face(this));
        Label = new Heading { MinScale = MinNameScale, Place = Place.Fill(left: Sides, right: 2 * Sides + PencilSize), Align = Align.Left };
        Add(new Icon("pencil") { Place = Place.Right(Sides, PencilSize, PencilSize), Tone = Tone.Text2 }, _reason);
    }

    /// <summary>The text that says why the name is invalid; empty for a valid one.</summary>
    public string Reason { get => _reason.Text; set => _reason.Text = value; }

    sealed class Face(NameField field) : Graphic
    {
        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.FillRounded(SKRect.Create(size), Radius, Theme.Well.Now);
            if (field.Reason.Length > 0)
                canvas.DrawRing(SKRect.Create(size), Radius, RingWidth, Wrong);
        }
    }
}
