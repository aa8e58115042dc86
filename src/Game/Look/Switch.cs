using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>A switch with a knob that slides between off and on.</summary>
public sealed class Switch : Toggle
{
    const float SlideSeconds = 0.16f;

    public static readonly Vector2 Size = Measures["size"];

    static readonly float KnobSize = Measures["knob"], Inset = Measures["inset"];
    static readonly Color On = ButtonColors.Of(ColorStyleType.Green).Face, Knob = DesignToken.At("color.brand.knob");
    static readonly ThemeColor Off = Theme.Depth;

    /// <summary>Whether the switch has started. Before that, the knob takes its position at once, without sliding.</summary>
    bool _hasStarted;

    public Switch()
    {
        Object.Add(new Face(this));
        StateChanged += Slide;
    }

    static DesignToken Measures => DesignToken.At("component.toggle");

    /// <summary>The position of the knob, from 0 for off to 1 for on.</summary>
    float Position { get; set => Redrawing.Set(ref field, value); }

    protected override void OnStarted() => _hasStarted = true;

    void Slide()
    {
        var end = IsOn ? 1 : 0;
        Tween.EndAll(this);
        if (!IsRunning || !_hasStarted)
            Position = end;
        else if (Position != end)
            Tween.Float(() => Position, position => Position = position, end, SlideSeconds).Real().Target(this).LinkTo(this);
    }

    sealed class Face(Switch owner) : Graphic
    {
        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.FillRounded(SKRect.Create(size), size.Height / 2, Color.Lerp(Off.Now, On, owner.Position));
            var radius = KnobSize / 2;
            var x = float.Lerp(Inset + radius, size.Width - Inset - radius, owner.Position);
            SoftShadow.Knob.Draw(canvas, SKRect.Create(x - radius, size.Height / 2 - radius, KnobSize, KnobSize), radius);
            canvas.FillCircle(x, size.Height / 2, radius, Knob);
        }
    }
}
