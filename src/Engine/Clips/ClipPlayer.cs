namespace Engine.Clips;

/// <summary>Plays one of an object's clips at a time. Playing a clip that doesn't exist does nothing.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>Whether the clip has just started. Its start is then shown for one frame before it advances.</summary>
    bool _isNew;

    /// <summary>The object's clips. The first one plays if no name is given.</summary>
    public IReadOnlyList<Clip> Clips { get; set; } = [];

    /// <summary>Whether the first clip starts whenever the component is enabled.</summary>
    public bool PlaysByItself { get; set; }

    public Clip? Default => Clips.Count > 0 ? Clips[0] : null;

    /// <summary>The clip that is playing, or null.</summary>
    public Clip? Playing { get; private set; }

    public bool IsPlaying => Playing != null;

    public Clip? this[string name] => Clips.FirstOrDefault(clip => clip.Name == name);

    /// <summary>Plays the first clip. If it is already playing, it continues.</summary>
    public void Play() => Play(Default);

    /// <summary>Plays the clip of this name. If it is already playing, it continues.</summary>
    public void Play(string name) => Play(this[name]);

    /// <summary>Stops the clip and resets its position. The animated values stay as they are.</summary>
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

    // Runs late in the frame, so that a clip started by a task is visible in the same frame.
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
        if (clip is null || clip == Playing)
            return;
        Stop();
        Playing = clip;
        _isNew = true;
    }
}
