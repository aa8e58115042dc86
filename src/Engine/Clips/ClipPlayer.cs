namespace Engine.Clips;

/// <summary>Plays one of an object's clips at a time. A clip that it doesn't have is no error: nothing happens.</summary>
public sealed class ClipPlayer : Component
{
    bool _isNew;

    /// <summary>The first is the one that plays when no name is given.</summary>
    public IReadOnlyList<Clip> Clips { get; set; } = [];

    /// <summary>Begins whenever it is enabled.</summary>
    public bool PlaysByItself { get; set; }

    public Clip? Default => Clips.Count > 0 ? Clips[0] : null;

    /// <summary>The clip that plays now.</summary>
    public Clip? Playing { get; private set; }

    public bool IsPlaying => Playing != null;

    public Clip? this[string name] => Clips.FirstOrDefault(clip => clip.Name == name);

    public void Play() => Play(Default);
    public void Play(string name) => Play(this[name]);

    /// <summary>Leaves everything where it is; the clip goes back to its start.</summary>
    public void Stop()
    {
        if (Playing != null)
            Playing.Time = 0;
        Playing = null;
    }

    protected internal override void OnEnabled()
    {
        if (PlaysByItself)
            Play();
    }

    protected internal override void OnDisabled() => Stop();

    // Late, so that what a task of this frame began is seen in this frame.
    protected internal override void OnLateFrame()
    {
        if (Playing is not { } clip)
            return;
        var seconds = _isNew ? 0 : Time.Delta;
        _isNew = false;
        if (!clip.Advance(seconds) && Playing == clip)
            Stop();
    }

    void Play(Clip? clip)
    {
        if (clip is null)
            return;
        if (clip != Playing)
            Stop();
        Playing = clip;
        _isNew = true;
    }
}
