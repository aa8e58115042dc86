using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using SkiaSharp;

namespace Kesh.Store.Ui;

/// <summary>Lets a light run over a word, again and again.</summary>
public sealed class TextHighlighter : UiComponent
{
    readonly Light _highlighter = new();

    Tween? _sequence;

    public TextHighlighter() => Add(new Mask { CornerRadius = Tag.Height / 2, Children = [_highlighter] });

    /// <summary>The light's start, as an offset from the middle of the word.</summary>
    public float StartPosX { get; init; } = -130;

    /// <summary>The light's end, as an offset from the middle of the word.</summary>
    public float EndPosX { get; init; } = 130;

    public float FlyDuration { get; init; } = 2;
    public float PauseDuration { get; init; } = 1.6f;

    protected override void OnEnabled()
    {
        _highlighter.Rect.AnchoredPosition = new(StartPosX, 0);
        _sequence = new TweenSequence().Append(_highlighter.Rect.TweenAnchoredX(EndPosX, FlyDuration).Ease(Ease.Linear)).Pause(PauseDuration).Forever();
    }

    protected override void OnDisabled() => _sequence?.End();

    /// <summary>A leaning strip of light.</summary>
    sealed class Light : Graphic
    {
        const float Width = 26, Lean = -0.45f, Strength = 0.45f;

        public Light() => Place = Place.Centre(Width, Tag.Height);

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.Translate(-Lean * size.Height / 2, 0);
            canvas.Skew(Lean, 0);
            canvas.FillRounded(SKRect.Create(size), 0, Color.White.WithAlpha(Strength));
        }
    }
}
