using System.Numerics;

namespace Engine;

/// <summary>A point of a <see cref="Curve"/> with its slopes before and after.</summary>
public readonly record struct CurveKey(float Time, float Value, float InSlope = 0, float OutSlope = 0);

/// <summary>A smooth curve through keys. Before the first key and after the last, the value is constant.</summary>
public sealed class Curve
{
    readonly CurveKey[] _keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve Linear { get; } = Line(0, 0, 1, 1);

    /// <summary>Rises from 0 to 1, with a level start and end.</summary>
    public static Curve EaseInOut { get; } = new(new(0, 0), new(1, 1));

    /// <summary>Falls from 1 to 0, slowly at first.</summary>
    public static Curve Vanishing { get; } = new(new(0, 1), new(1, 0, InSlope: -2));

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>The time of the last key.</summary>
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public static Curve Line(float fromTime, float fromValue, float toTime, float toValue)
    {
        var slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new(new(fromTime, fromValue, slope, slope), new(toTime, toValue, slope, slope));
    }

    /// <summary>Returns a curve that connects the points by straight lines.</summary>
    public static Curve Polyline(params ReadOnlySpan<Vector2> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var slopeBefore = i == 0 ? 0 : Slope(points[i - 1], points[i]);
            var slopeAfter = i == points.Length - 1 ? 0 : Slope(points[i], points[i + 1]);
            keys[i] = new(points[i].X, points[i].Y, slopeBefore, slopeAfter);
        }
        return new(keys);

        static float Slope(Vector2 a, Vector2 b) => b.X == a.X ? 0 : (b.Y - a.Y) / (b.X - a.X);
    }

    public float Evaluate(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
            if (time < _keys[i].Time)
                return Between(_keys[i - 1], _keys[i], time);
        return _keys[^1].Value;
    }

    /// <summary>Interpolates between two keys by a cubic Hermite spline.</summary>
    static float Between(CurveKey a, CurveKey b, float time)
    {
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutSlope
             + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InSlope;
    }
}
