using Engine;

namespace Kesh.Services;

public enum HapticEffectType
{
    None, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact, SoftImpact, Push,
}

/// <summary>Plays short vibrations as feedback for the player.</summary>
public sealed class HapticService : IService
{
    const float PushIntensity = 0.85f, PushSharpness = 0.05f;

    static Haptics Device => App.Current.Haptics;

    public void Play(HapticEffectType effect)
    {
        switch (effect)
        {
            // The device has the same patterns in the same order, starting at 0.
            case >= HapticEffectType.Selection and <= HapticEffectType.SoftImpact:
                Device.Play(new Vibration.Preset(effect - HapticEffectType.Selection));
                break;
            case HapticEffectType.Push:
                Device.Play(new Vibration.Transient(PushIntensity, PushSharpness));
                break;
        }
    }

    /// <param name="intensity">The strength, from 0 to 1.</param>
    /// <param name="sharpness">The character of the vibration, from 0 for dull to 1 for crisp.</param>
    /// <param name="duration">The duration in seconds.</param>
    public void Play(float intensity, float sharpness, float duration) =>
        Device.Play(new Vibration.Continuous(intensity, sharpness, duration));

    public bool HapticSupported() => Device.IsSupported;

    public void EnableHaptic(bool enabled) => Device.Enabled = enabled;
}
