using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using SkiaSharp;

namespace Common;

/// <summary>Lets a light pass over a text.</summary>
public sealed class TextAnimationEffect : UiComponent
{
    const float Seconds = 0.7f;

    readonly Label _sourceText, _text;
    readonly TextMaterialPropertySetter _materialPropertySetter;
    readonly ClipPlayer _animation;

    /// <summary>Lies over the text, which must stand in the same place.</summary>
    public TextAnimationEffect(Label sourceText)
    {
        _sourceText = sourceText;
        Add(_text = new Label { Face = new Glare(), Style = sourceText.Style, Align = sourceText.Align, Lines = sourceText.Lines, Wraps = sourceText.Wraps });
        _materialPropertySetter = Object.Add(new TextMaterialPropertySetter(_text));
        var pass = new Clip("Pass", Seconds).Number(x => _materialPropertySetter.Offset = new(x, 0), (0, 1, Ease.Linear), (Seconds, -1, Ease.InOutSine));
        _animation = Object.Add(new ClipPlayer { Clips = [pass] });
        SetEnabled(false);
    }

    /// <summary>It plays by itself so many seconds after it is enabled.</summary>
    public float? AutoPlayDelay { get; init; }

    public void Play()
    {
        _text.Text = _sourceText.Text;
        SetEnabled(true);
        _animation.Play();
        Stop(Seconds);
    }

    /// <param name="delay">In seconds.</param>
    public void Stop(float delay) => StopLater(delay).Forget();

    protected override void OnEnabled()
    {
        if (AutoPlayDelay is { } delay)
            PlayLater(delay).Forget();
    }

    async Task PlayLater(float delay)
    {
        await Wait.Seconds(delay, DestroyToken);
        Play();
    }

    async Task StopLater(float delay)
    {
        await Wait.Seconds(delay, DestroyToken);
        SetEnabled(false);
    }

    void SetEnabled(bool enabled) => _text.Enabled = _materialPropertySetter.Enabled = _animation.Enabled = enabled;

    /// <summary>Clear but for a slanted band of light in the middle.</summary>
    sealed class Glare : Picture
    {
        const float Slant = 0.35f, HalfWidth = 0.12f;

        static readonly SKColor[] Colors = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.8f), Color.White.WithAlpha(0)];

        public override Vector2 Size => Vector2.One;

        public override void Draw(SKCanvas canvas, SKRect to, Color tint)
        {
            var (across, down) = (to.Width * HalfWidth, to.Height * Slant);
            using var shader = SKShader.CreateLinearGradient(new(to.MidX - across, to.MidY - down), new(to.MidX + across, to.MidY + down), Colors, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(to, paint);
        }
    }
}

/// <summary>Moves what the letters of a label are cut out of.</summary>
public sealed class TextMaterialPropertySetter(Label text) : Component
{
    public Vector2 Tiling { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    protected override void OnLateFrame() => (text.FaceTiling, text.FaceOffset) = (Tiling, Offset);
}
