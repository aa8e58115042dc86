namespace Tools.Common;

/// <summary>A range between two values, of which the first can be the larger one. The game itself needs none yet.</summary>
public readonly record struct Range<T>(T Start, T End) where T : IComparable<T>
{
    /// <summary>
    /// Returns the end minus the start. The caller provides the subtraction, as <typeparamref name="T"/> may have no operator for
    /// it.
    /// </summary>
    public T Length(Func<T, T, T> subtract) => subtract(End, Start);

    public override string ToString() => $"[{Start}, {End}]";
}
