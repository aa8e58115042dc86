using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A tile for a badge, which may be empty.</summary>
public sealed class Tile : Button
{
    const float PictureSize = 150, PlusSize = 84;

    public static readonly Vector2 Size = new(256, 216);
    public static readonly float Radius = DesignToken.At("radius.tile");

    readonly Card _card = new() { Radius = Radius };
    readonly EmptyPlace _empty = new();

    public Tile()
    {
        Add(_card, _empty, Picture);
        IsEmpty = true;
    }

    public Tile(string icon) : this()
    {
        Picture.Picture = Pictures.Icon(icon);
        IsEmpty = false;
    }

    public Image Picture { get; } = new Icon { Place = Place.Centre(PictureSize, PictureSize) };

    /// <summary>Whether the tile is empty. Instead of a card, it then has a dashed outline and a plus.</summary>
    public bool IsEmpty
    {
        get => _empty.Active;
        set => (_empty.Active, _card.Active) = (value, !value);
    }

    /// <summary>Sets whether an empty tile shows the plus. A tile that can't be filled doesn't.</summary>
    public bool AsksForContent { set => _empty.Plus.Active = value; }

    sealed class EmptyPlace : Graphic
    {
        const float LineWidth = 5, Dash = 14, Gap = 9;

        static readonly SKPaint Line = new() { IsAntialias = true, IsStroke = true, StrokeWidth = LineWidth, PathEffect = SKPathEffect.CreateDash([Dash, Gap], phase: 0) };

        public EmptyPlace() => Add(Plus);

        public Icon Plus { get; } = new("plus", PlusSize) { Tone = Tone.Text2 };

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            Line.Color = Theme.Line.Now;
            canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size), -LineWidth / 2, -LineWidth / 2), Radius, Radius, Line);
        }
    }
}
