using Engine.Windowing;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws what the window's camera sees. Objects that haven't changed for a while are drawn from a cached picture, so that a full
/// board takes little time while only a few things move. Objects that lie over moving ones aren't cached, so the result looks as
/// if everything were drawn in order.
/// </summary>
sealed class RestingPicture : IDisposable
{
    /// <summary>Up to this number of objects, a cache doesn't save any time.</summary>
    const int MaxUncached = 50;

    /// <summary>
    /// If more objects than this are moving, finding those that lie over them takes longer than drawing everything.
    /// </summary>
    const int MaxMoving = 3000;

    /// <summary>The number of pictures without a change after which an object, or the view, counts as resting.</summary>
    const int Calm = 8;

    /// <summary>The minimum number of pictures between two additions to the cache, so that objects are added together.</summary>
    const int JoinEvery = 30;

    readonly BandPainter _painter = new();
    readonly Action<SKCanvas> _repair;
    readonly List<Drawable> _kept = [];
    readonly List<SKRect> _parts = [], _movingParts = [];
    readonly List<(SKRect Pixels, int FirstPart, int EndOfParts)> _moving = [];
    List<Drawable> _seen = [];
    View _view;
    SKBitmap? _memory;
    SKImage? _picture;
    SKRect _damage;
    int _number, _viewMovedAt, _joinedAt;

    public RestingPicture() => _repair = Repair;

    /// <summary>Draws the visible objects, which are given from back to front.</summary>
    public void Draw(SKCanvas canvas, in View view, List<Drawable> seen)
    {
        _number++;
        _seen = seen;
        if (_view != view)
            (_view, _viewMovedAt) = (view, _number);
        if (seen.Count <= MaxUncached || CountMoving() > MaxMoving || _number - _viewMovedAt < Calm)
            Forget();
        else
            Keep();
        if (_kept.Count > 0)
            canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default);
        SKRect wanted = canvas.DeviceClipBounds;
        foreach (var drawable in seen)
            if (!drawable.IsKept && view.RectOf(drawable.Room).IntersectsWith(wanted))
                drawable.Show(canvas, view);

        // Completes the cache as soon as everything rests, instead of when something starts to move again.
        if (seen.Count > MaxUncached && _kept.Count < seen.Count)
            Redrawing.RequestPreparation();
    }

    public void Dispose()
    {
        _painter.Dispose();
        _picture?.Dispose();
        _memory?.Dispose();
    }

    int CountMoving()
    {
        var moving = 0;
        foreach (var drawable in _seen)
        {
            drawable.NoteChange(_number);
            moving += Rests(drawable) ? 0 : 1;
        }
        return moving;
    }

    bool Rests(Drawable drawable) => _number - drawable.ChangedAt >= Calm;

    void Forget()
    {
        foreach (var drawable in _kept)
            drawable.IsKept = false;
        _kept.Clear();
    }

    void Keep()
    {
        _damage = _kept.Count == 0 ? SKRect.Create(_view.Size.X, _view.Size.Y) : SKRect.Empty;
        _moving.Clear();
        _movingParts.Clear();
        var mayJoin = _kept.Count == 0 || _number - _joinedAt >= JoinEvery;
        foreach (var drawable in _seen)
        {
            var pixels = _view.RectOf(drawable.Room);
            var rests = Rests(drawable) && (drawable.IsKept || mayJoin) && !LiesOnMoving(drawable, pixels);
            if (!rests)
                AddMoving(drawable, pixels);
            else if (!drawable.IsKept)
                Join(drawable, pixels);
            drawable.IsKept = rests;
        }
        LeaveOutTheMoving();
        if (_kept.Count > 0 && !_damage.IsEmpty)
            MakePicture();
    }

    void Join(Drawable drawable, SKRect pixels)
    {
        _joinedAt = _number;
        _kept.Add(drawable);
        drawable.KeptPixels = pixels;
        Damage(pixels);
    }

    void LeaveOutTheMoving()
    {
        var stay = 0;
        for (var i = 0; i < _kept.Count; i++)
        {
            var drawable = _kept[i];
            if (drawable.IsKept && drawable.SeenAt == _number)
            {
                _kept[stay++] = drawable;
                continue;
            }
            drawable.IsKept = false;
            Damage(drawable.KeptPixels);
        }
        _kept.RemoveRange(stay, _kept.Count - stay);
    }

    void AddMoving(Drawable drawable, SKRect pixels)
    {
        var first = _movingParts.Count;
        drawable.AddParts(_view, _movingParts);
        _moving.Add((pixels, first, _movingParts.Count));
    }

    /// <summary>Whether the object overlaps a moving one that is drawn before it.</summary>
    bool LiesOnMoving(Drawable drawable, SKRect pixels)
    {
        _parts.Clear();
        foreach (var (moving, first, end) in _moving)
        {
            if (!moving.IntersectsWith(pixels))
                continue;
            if (_parts.Count == 0)
                drawable.AddParts(_view, _parts);
            for (var i = first; i < end; i++)
                foreach (var part in _parts)
                    if (part.IntersectsWith(_movingParts[i]))
                        return true;
        }
        return false;
    }

    /// <summary>Marks an area of the cache to be drawn again, with a margin of one pixel for antialiased edges.</summary>
    void Damage(SKRect pixels)
    {
        pixels = SKRect.Inflate(pixels, 1, 1);
        _damage = _damage.IsEmpty ? pixels : SKRect.Union(_damage, pixels);
    }

    void MakePicture()
    {
        var (width, height) = ((int)_view.Size.X, (int)_view.Size.Y);
        if (_memory?.Width != width || _memory.Height != height)
        {
            _memory?.Dispose();
            _memory = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        }
        _painter.Draw(new(_memory.GetPixels(), _memory.RowBytes, width, height, SKColorType.Bgra8888), _repair);
        _picture?.Dispose();
        using var pixels = _memory.PeekPixels();
        _picture = SKImage.FromPixels(pixels);
    }

    void Repair(SKCanvas canvas)
    {
        canvas.ClipRect(SKRectI.Ceiling(_damage, outwards: true));
        canvas.Clear();
        foreach (var drawable in _seen)
            if (drawable.IsKept && drawable.KeptPixels.IntersectsWith(_damage))
                drawable.Show(canvas, _view);
    }
}
