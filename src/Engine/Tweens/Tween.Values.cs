using System.Numerics;

namespace Engine.Tweens;

public abstract partial class Tween
{
    public static Tween Float(Func<float> from, Action<float> set, float end, float seconds) =>
        Value(from, set, end, seconds, float.Lerp);

    /// <summary>Calls the function with each value, the last time with the end value.</summary>
    public static Tween Float(float from, float end, float seconds, Action<float> set) =>
        Value(() => from, set, end, seconds, float.Lerp);

    /// <summary>Tweens a whole number and calls the function each time that it changes.</summary>
    public static Tween Int(Func<int> from, Action<int> set, int end, float seconds)
    {
        int? last = null;
        return Value(from, SetNew, end, seconds, static (a, b, share) => Maths.Round(float.Lerp(a, b, share)));

        void SetNew(int value)
        {
            if (value == last)
                return;
            last = value;
            set(value);
        }
    }

    /// <inheritdoc cref="Int(Func{int}, Action{int}, int, float)"/>
    public static Tween Int(int from, int end, float seconds, Action<int> set) => Int(() => from, set, end, seconds);

    public static Tween Vector(Func<Vector2> from, Action<Vector2> set, Vector2 end, float seconds) =>
        Value(from, set, end, seconds, Vector2.Lerp);

    public static Tween Vector(Func<Vector3> from, Action<Vector3> set, Vector3 end, float seconds) =>
        Value(from, set, end, seconds, Vector3.Lerp);

    public static Tween Rotation(Func<Quaternion> from, Action<Quaternion> set, Quaternion end, float seconds) =>
        Value(from, set, end, seconds, Quaternion.Slerp);

    public static Tween Color(Func<Color> from, Action<Color> set, Color end, float seconds) =>
        Value(from, set, end, seconds, Engine.Color.Lerp);

    /// <summary>Tweens any type of value; <paramref name="between"/> interpolates between the start and the end.</summary>
    public static Tween Value<T>(Func<T> from, Action<T> set, T end, float seconds, Func<T, T, float, T> between) =>
        new ValueTween<T>(from, set, end, seconds, between);

    /// <summary>Moves a value around the one that it has at the start, without an end value of its own.</summary>
    internal static Tween Around<T>(Func<T> from, Action<T> set, float seconds, Func<T, float, T> at) where T : struct =>
        Value(from, set, end: default, seconds, (start, _, share) => at(start, share));

    sealed class ValueTween<T>(Func<T> from, Action<T> set, T end, float seconds, Func<T, T, float, T> between)
        : Tween(Tweens.Ease.OutQuad)
    {
        T _start = default!;

        protected internal override float Seconds => seconds;

        protected override void Begin() => _start = from();
        protected override void Show(float share) => set(between(_start, end, share));
        protected override void PutBack() => set(_start);
    }
}
