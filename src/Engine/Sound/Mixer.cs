namespace Engine.Sound;

/// <summary>Groups of sounds whose volume is set together, each made when its name is first used.</summary>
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
    /// <summary>Nothing can be heard from here down.</summary>
    const float SilentDecibels = -80;

    /// <summary>0 is as recorded.</summary>
    public float Decibels { get; set; }

    internal float Gain => Decibels <= SilentDecibels ? 0 : MathF.Pow(10, Decibels / 20);
}
