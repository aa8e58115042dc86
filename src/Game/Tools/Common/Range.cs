namespace Tools.Common;

/// <summary>From one value to another; nothing demands that the first is the smaller.</summary>
public readonly record struct Range<T>(T Start, T End) where T : IComparable<T>
{
    /// <summary>The type itself can't be subtracted, so the caller does it.</summary>
    public T Length(Func<T, T, T> subtract) => subtract(End, Start);

    public override string ToString() => $"[{Start}, {End}]";
}
