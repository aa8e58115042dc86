using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;

namespace Common;

/// <summary>Moves a light over a text.</summary>
public sealed class TextAnimationEffect : UiComponent
{
    const float Seconds = 0.7f;

    readonly Label _sourceText, _text;
    readonly TextMaterialPropertySetter _materialPropertySetter;
    readonly ClipPlayer _animation;
    CancellationTokenSource? _stopping;

    /// <summary>Creates the effect for a text, which must have the same place.</summary>
    public TextAnimationEffect(Label sourceText)
    {
        _sourceText = sourceText;
        Add(_text = new Label { Face = new Glare(), Style = sourceText.Style, Align = sourceText.Align, Lines = sourceText.Lines, Wraps = sourceText.Wraps });
        _materialPropertySetter = Object.Add(new TextMaterialPropertySetter(_text));
        // A positive offset moves the light to the left. It starts one width to the left of the text and ends one width to the
        // right.
        var pass = new Clip("Pass", Seconds).Number(x => _materialPropertySetter.Offset = new(x, 0), (0, 1, Ease.Linear), (Seconds, -1, Ease.InOutSine));
        _animation = Object.Add(new ClipPlayer { Clips = [pass] });
        SetEnabled(false);
    }

    /// <summary>
    /// The seconds after which the effect starts by itself when it is enabled; null to start it only with <see cref="Play"/>.
    /// </summary>
    public float? AutoPlayDelay { get; init; }

    public void Play()
    {
        _text.Text = _sourceText.Text;
        SetEnabled(true);
        // Restarts the animation if it is still playing.
        _animation.Stop();
        _animation.Play();
        Stop(Seconds);
    }

    /// <summary>Ends the effect after a delay. This replaces an end that was scheduled earlier.</summary>
    /// <param name="delay">The delay in seconds.</param>
    public void Stop(float delay)
    {
        _stopping?.Cancel();
        _stopping = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        StopLater(delay, _stopping.Token).Forget();
    }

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

    async Task StopLater(float delay, CancellationToken token)
    {
        await Wait.Seconds(delay, token);
        SetEnabled(false);
    }

    void SetEnabled(bool enabled) => _text.Enabled = _materialPropertySetter.Enabled = _animation.Enabled = enabled;
}

/// <summary>Moves the picture that fills the letters of a label.</summary>
public sealed class TextMaterialPropertySetter(Label text) : Component
{
    public Vector2 Tiling { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    protected override void OnLateFrame() => (text.FaceTiling, text.FaceOffset) = (Tiling, Offset);
}
