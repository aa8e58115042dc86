namespace Kesh.Services;

/// <summary>
/// A set of categories of the debug log. The developers' menu has switches for those that the game uses: <see cref="ApplicationFlow"/>
/// for the steps between levels and the banner, <see cref="Analytics"/>, <see cref="Time"/> for the schedule of events, and
/// <see cref="Purchases"/>.
/// </summary>
public readonly record struct DebugLogType(int Mask)
{
    public static readonly DebugLogType None = new(0);
    public static readonly DebugLogType ApplicationFlow = new(1);
    public static readonly DebugLogType Analytics = new(2);
    public static readonly DebugLogType Input = new(4);
    public static readonly DebugLogType Profiling = new(8);
    public static readonly DebugLogType Time = new(16);
    public static readonly DebugLogType Items = new(32);

    // Both are for purchases.
    public static readonly DebugLogType Purchases = new(64);
    public static readonly DebugLogType Purchase = new(128);

    public static readonly DebugLogType Default = ApplicationFlow | Analytics | Time;
    public static readonly DebugLogType All = new(-1);

    public static DebugLogType FromIntMask(int mask) => new(mask);

    public static DebugLogType operator |(DebugLogType a, DebugLogType b) => new(a.Mask | b.Mask);
    public static DebugLogType operator &(DebugLogType a, DebugLogType b) => new(a.Mask & b.Mask);
    public static DebugLogType operator ~(DebugLogType a) => new(~a.Mask);
}
