using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A place for a badge: with one in it, or empty.</summary>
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

    /// <summary>A dashed line and a plus ask for something to be put here.</summary>
    public bool IsEmpty
    {
        get => _empty.Active;
        set => (_empty.Active, _card.Active) = (value, !value);
    }

    /// <summary>Off for an empty one that can't be filled.</summary>
    public bool AsksForContent { set => _empty.Plus.Active = value; }

    sealed class EmptyPlace : Graphic
    {
        const float LineWidth = 5, Dash = 14, Gap = 9;

        static readonly SKPaint Line = new() { IsAntialias = true, IsStroke = true, StrokeWidth = LineWidth, PathEffect = SKPathEffect.CreateDash([Dash, Gap], 0) };

        public EmptyPlace() => Add(Plus);

        public Icon Plus { get; } = new("plus", PlusSize) { Tone = Tone.Text2 };

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            Line.Color = Theme.Line.Now;
            canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size), -LineWidth / 2, -LineWidth / 2), Radius, Radius, Line);
        }
    }
}
