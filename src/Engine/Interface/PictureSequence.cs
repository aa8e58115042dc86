using Engine.Tasks;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// Plays pictures as a video and stops at the last one. Nothing is visible until it is played. The game itself has no video.
/// </summary>
public sealed class PictureSequence(float picturesPerSecond, params IReadOnlyList<Picture> pictures) : Graphic
{
    const int None = -1;

    float _seconds;
    int _shown = None;

    /// <summary>Raised in the frame after <see cref="Prepare"/> was called.</summary>
    public event Action? Prepared;

    protected internal override float Reach => 0;

    int Last => pictures.Count - 1;

    public void Clear() => Redrawing.Set(ref _shown, None);

    /// <summary>
    /// Raises <see cref="Prepared"/> in the next frame, for callers that wait for a video to load. These pictures need no loading.
    /// </summary>
    public void Prepare() => RaisePrepared().Forget();

    public void Play()
    {
        _seconds = 0;
        Redrawing.Set(ref _shown, pictures.Count > 0 ? 0 : None);
    }

    protected internal override void OnFrame()
    {
        if (_shown is None || _shown == Last)
            return;
        _seconds += Time.Delta;
        Redrawing.Set(ref _shown, Math.Min((int)(_seconds * picturesPerSecond), Last));
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_shown is not None)
            pictures[_shown].Draw(canvas, SKRect.Create(size), Tint);
    }

    async Task RaisePrepared()
    {
        await Wait.Frame(DestroyToken);
        Prepared.Raise(this);
    }
}
