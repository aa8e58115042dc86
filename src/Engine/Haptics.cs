namespace Engine;

/// <summary>The device's vibration motor. A desktop has none: all calls end here, and the last one can be looked at.</summary>
public sealed class Haptics
{
    public bool IsSupported => false;

    /// <summary>Switched off, it plays nothing at all.</summary>
    public bool Enabled { get; set; } = true;

    public Vibration? Last { get; private set; }

    public void Play(Vibration vibration)
    {
        if (Enabled)
            Last = vibration;
    }
}

public abstract record Vibration
{
    /// <summary>One of the patterns that every motor knows, 0 to 8.</summary>
    public sealed record Preset(int Number) : Vibration;

    /// <summary>A single knock.</summary>
    public sealed record Transient(float Intensity, float Sharpness) : Vibration;

    public sealed record Continuous(float Intensity, float Sharpness, float Seconds) : Vibration;
}
