namespace Engine;

/// <summary>
/// The device's vibration motor. Desktop computers have none, so vibrations are only recorded in <see cref="Last"/>, for tests.
/// </summary>
public sealed class Haptics
{
    public bool IsSupported => false;

    /// <summary>Whether the player wants vibrations. If not, <see cref="Play"/> does nothing.</summary>
    public bool Enabled { get; set; } = true;

    public Vibration? Last { get; private set; }

    public void Play(Vibration vibration)
    {
        if (Enabled)
            Last = vibration;
    }
}

/// <summary>A vibration to play. Intensity and sharpness go from 0 to 1.</summary>
public abstract record Vibration
{
    /// <summary>A built-in pattern, from 0 to 8.</summary>
    public sealed record Preset(int Number) : Vibration;

    /// <summary>A single short pulse.</summary>
    public sealed record Transient(float Intensity, float Sharpness) : Vibration;

    public sealed record Continuous(float Intensity, float Sharpness, float Seconds) : Vibration;
}
