namespace Engine;

/// <summary>
/// The device's vibration motor. Desktop computers have none, so vibrations are only recorded in <see cref="Last"/>.
/// </summary>
public sealed class Haptics
{
    public bool IsSupported => false;

    /// <summary>Whether vibrations are played at all.</summary>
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
    /// <summary>A built-in pattern, from 0 to 8.</summary>
    public sealed record Preset(int Number) : Vibration;

    /// <summary>A single short pulse.</summary>
    public sealed record Transient(float Intensity, float Sharpness) : Vibration;

    public sealed record Continuous(float Intensity, float Sharpness, float Seconds) : Vibration;
}
