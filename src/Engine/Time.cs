namespace Engine;

/// <summary>The time of the current frame, in game time and in real time.</summary>
public static class Time
{
    const float MaxScale = 5, DefaultFixedStep = 0.02f, MinFixedStep = 0.002f;

    /// <summary>The number of frames since the start.</summary>
    public static long Frame { get; private set; }

    /// <summary>Seconds since the start in game time, which <see cref="Scale"/> slows down or stops.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start in real time, which <see cref="Scale"/> doesn't affect.</summary>
    public static double RealNow { get; private set; }

    /// <summary>The length of the frame in game time, in seconds.</summary>
    public static float Delta { get; private set; }

    /// <summary>The length of the frame in real time, in seconds.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>The speed of game time, from 0 to 5.</summary>
    public static float Scale { get; set => field = Math.Clamp(value, 0, MaxScale); } = 1;

    /// <summary>
    /// The length of a fixed step, in seconds of game time. The engine only stores it, as nothing in it runs in fixed steps.
    /// </summary>
    public static float FixedStep { get; set => field = Math.Max(value, MinFixedStep); } = DefaultFixedStep;

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = seconds * Scale;
        RealNow += RealDelta;
        Now += Delta;
    }

    internal static void Reset()
    {
        Frame = 0;
        Now = 0;
        RealNow = 0;
        Delta = 0;
        RealDelta = 0;
        Scale = 1;
        FixedStep = DefaultFixedStep;
    }
}
