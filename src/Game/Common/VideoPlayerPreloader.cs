using Engine;
using Engine.Interface;

namespace Common;

/// <summary>
/// Plays a video as soon as it has been prepared. Until then its place is empty, not black. The game has no videos yet.
/// </summary>
public sealed class VideoPlayerPreloader(PictureSequence video) : Component
{
    protected override void OnCreated()
    {
        video.Clear();
        video.Prepared += OnPrepared;
        video.Prepare();
    }

    void OnPrepared()
    {
        video.Prepared -= OnPrepared;
        video.Play();
    }
}
