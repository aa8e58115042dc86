using Engine;
using Engine.Interface;

namespace Common;

/// <summary>Starts a film as soon as it can play without a delay. Until then its place is empty, not black.</summary>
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
