namespace Engine.Sound;

/// <summary>Holds groups of sounds that share a volume. A group is created when its name is first used.</summary>
public sealed class Mixer
{
    readonly Dictionary<string, MixerGroup> _groups = [];

    public MixerGroup this[string group]
    {
        get
        {
            if (!_groups.TryGetValue(group, out var found))
                _groups[group] = found = new();
            return found;
        }
    }
}

public sealed class MixerGroup
{
    /// <summary>The volume at and below which a group is silent.</summary>
    const float SilentDecibels = -80;

    /// <summary>The volume; 0 plays sounds as they were recorded.</summary>
    public float Decibels { get; set; }

    internal float Gain => Decibels <= SilentDecibels ? 0 : MathF.Pow(10, Decibels / 20);
}
