namespace Engine;

/// <summary>The time of the frame that is running.</summary>
public static class Time
{
    const float MostScale = 5, UsualFixedStep = 0.02f, LeastFixedStep = 0.002f;

    /// <summary>The number of the frame since the start.</summary>
    public static long Frame { get; private set; }

    /// <summary>Seconds since the start in the game's time.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start in time that never stands still.</summary>
    public static double RealNow { get; private set; }

    /// <summary>The frame's length in the game's time, in seconds.</summary>
    public static float Delta { get; private set; }

    /// <summary>The frame's length in time that never stands still, in seconds.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>How fast the game's time runs, from 0 to 5.</summary>
    public static float Scale { get; set => field = Math.Clamp(value, 0, MostScale); } = 1;

    /// <summary>The length of a step of physics, in seconds of the game's time. There are no physics: nothing moves by it.</summary>
    public static float FixedStep { get; set => field = Math.Max(value, LeastFixedStep); } = UsualFixedStep;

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
        (Frame, Now, RealNow, Delta, RealDelta) = (0, 0, 0, 0, 0);
        (Scale, FixedStep) = (1, UsualFixedStep);
    }
}
