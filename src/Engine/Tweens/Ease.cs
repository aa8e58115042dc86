namespace Engine.Tweens;

/// <summary>The speed of a movement over its duration: "In" starts slowly, "Out" ends slowly.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

/// <summary>A named ease or a custom curve. The default is linear.</summary>
public readonly record struct Easing
{
    readonly Ease _name;
    readonly Curve? _curve;

    Easing(Ease name, Curve? curve) => (_name, _curve) = (name, curve);

    public static implicit operator Easing(Ease name) => new(name, null);
    public static implicit operator Easing(Curve curve) => new(Ease.Linear, curve);

    /// <summary>
    /// Returns the share of the movement that is done after this share of its time. It can be below 0 or above 1 in between.
    /// </summary>
    public float At(float time)
    {
        if (_curve != null)
            return _curve.Evaluate(time);
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        return _name switch
        {
            Ease.Linear => time,
            Ease.InSine => Sine(time),
            Ease.OutSine => Out(Sine, time),
            Ease.InOutSine => InOut(Sine, time),
            Ease.InQuad => Quad(time),
            Ease.OutQuad => Out(Quad, time),
            Ease.InOutQuad => InOut(Quad, time),
            Ease.InCubic => Cubic(time),
            Ease.OutCubic => Out(Cubic, time),
            Ease.InOutCubic => InOut(Cubic, time),
            Ease.InBack => Back(time),
            Ease.OutBack => Out(Back, time),
            Ease.InOutBack => InOut(WideBack, time),
            Ease.InBounce => Bounce(time),
            Ease.OutBounce => Out(Bounce, time),
            Ease.InOutBounce => InOut(Bounce, time),
            _ => throw new ArgumentOutOfRangeException(nameof(time), _name, "No such ease"),
        };
    }

    static float Out(Func<float, float> ease, float t) => 1 - ease(1 - t);
    static float InOut(Func<float, float> ease, float t) => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    static float Quad(float t) => t * t;
    static float Cubic(float t) => t * t * t;

    // Moves back by a tenth of the way first. InOutBack does so in half the time and needs a wider swing to look the same.
    static float Back(float t) => t * t * (2.70158f * t - 1.70158f);
    static float WideBack(float t) => t * t * (3.59491f * t - 2.59491f);

    /// <summary>Moves like a bouncing ball in reverse: four parabolas, each four times as high as the one before.</summary>
    static float Bounce(float t)
    {
        // The share of the time in which the ball falls from its full height. It then bounces to a quarter of the height before.
        const float Fall = 1 / 2.75f;
        var time = 1 - t;
        return time switch
        {
            < Fall => Height(1, time),
            < 2 * Fall => Height(1 / 4f, time - 1.5f * Fall),
            < 2.5f * Fall => Height(1 / 16f, time - 2.25f * Fall),
            _ => Height(1 / 64f, time - 2.625f * Fall),
        };

        static float Height(float top, float timeFromTop) => top - timeFromTop * timeFromTop / (Fall * Fall);
    }
}
