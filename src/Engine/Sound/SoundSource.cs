namespace Engine.Sound;

/// <summary>
/// Plays one clip at a time. Without an audio device it behaves the same: a clip counts as playing for its whole length.
/// </summary>
public sealed class SoundSource : Component
{
    Voice? _voice;
    double _endsAt;

    public SoundClip? Clip { get; set; }

    /// <summary>The volume, from 0 to 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            _voice?.Volume = field;
        }
    } = 1;

    public MixerGroup? Group { get; set; }
    public bool Loops { get; set; }
    public bool IsPlaying => Time.RealNow < _endsAt;

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsRunning)
            return;
        _endsAt = Loops ? double.PositiveInfinity : Time.RealNow + Clip.Seconds;
        _voice = App.Current.Platform.Loudspeaker?.Play(Clip, Loops, Volume, Group);
    }

    public void Stop()
    {
        // A clip that has ended may still have samples in the device's buffer, which aren't to be cut off.
        if (IsPlaying)
            _voice?.Stop();
        _voice = null;
        _endsAt = 0;
    }

    protected internal override void OnDisabled() => Stop();
}
