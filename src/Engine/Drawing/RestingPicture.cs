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
    /// <summary>The number of objects up to which a cache doesn't save any time.</summary>
    const int MaxUncached = 50;

    /// <summary>
    /// The number of moving objects above which finding those that lie over them takes longer than drawing everything.
    /// </summary>
    const int MaxMoving = 3000;

    /// <summary>The number of pictures without a change after which an object, or the view, counts as resting.</summary>
    const int RestAfter = 8;

    /// <summary>The minimum number of pictures between two additions to the cache, so that objects are added together.</summary>
    const int AddEvery = 30;

    readonly BandPainter _painter = new();
    readonly Action<SKCanvas> _repair;
    readonly List<Drawable> _cached = [];
    readonly List<SKRect> _parts = [], _movingParts = [];

    /// <summary>The objects that aren't drawn from the cache: their areas, and their ranges in <see cref="_movingParts"/>.</summary>
    readonly List<(SKRect Pixels, int FirstPart, int EndOfParts)> _moving = [];

    List<Drawable> _seen = [];
    View _view;
    SKBitmap? _bitmap;
    SKSurface? _cardSurface;
    SKImage? _picture;
    SKRect _dirtyArea;
    int _pictureNumber, _viewMovedAt, _addedAt;

    public RestingPicture() => _repair = Repair;

    /// <summary>Draws the visible objects, which are given from back to front.</summary>
    public void Draw(SKCanvas canvas, in View view, List<Drawable> seen)
    {
        _pictureNumber++;
        _seen = seen;
        if (_view != view)
            (_view, _viewMovedAt) = (view, _pictureNumber);
        if (_cardSurface is { Context.IsAbandoned: true })
            ForgetCard();
        if (seen.Count <= MaxUncached || CountMoving() > MaxMoving || _pictureNumber - _viewMovedAt < RestAfter)
            ClearCache();
        else
            UpdateCache(canvas.Context);
        if (_cached.Count > 0)
            canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default);
        SKRect wanted = canvas.DeviceClipBounds;
        foreach (var drawable in seen)
            if (!drawable.IsCached && view.RectOf(drawable.Bounds).IntersectsWith(wanted))
                drawable.Show(canvas, view);

        // Runs further frames until the cache is complete, which would otherwise happen only when something moves again.
        if (seen.Count > MaxUncached && _cached.Count < seen.Count)
            Redrawing.RequestPreparation();
    }

    public void Dispose()
    {
        _painter.Dispose();
        _picture?.Dispose();
        _cardSurface?.Dispose();
        _bitmap?.Dispose();
    }

    /// <summary>Marks the visible objects as seen, and returns the number of those that aren't resting.</summary>
    int CountMoving()
    {
        var moving = 0;
        foreach (var drawable in _seen)
        {
            drawable.MarkSeen(_pictureNumber);
            moving += Rests(drawable) ? 0 : 1;
        }
        return moving;
    }

    bool Rests(Drawable drawable) => _pictureNumber - drawable.ChangedAt >= RestAfter;

    void ClearCache()
    {
        foreach (var drawable in _cached)
            drawable.IsCached = false;
        _cached.Clear();
    }

    /// <summary>Starts the cache anew, as the graphics card has lost it.</summary>
    void ForgetCard()
    {
        ClearCache();
        _cardSurface?.Dispose();
        _cardSurface = null;
    }

    /// <param name="card">The graphics card that draws the window, or null.</param>
    void UpdateCache(GRRecordingContext? card)
    {
        _dirtyArea = _cached.Count == 0 ? SKRect.Create(_view.Size.X, _view.Size.Y) : SKRect.Empty;
        _moving.Clear();
        _movingParts.Clear();
        var mayAdd = _cached.Count == 0 || _pictureNumber - _addedAt >= AddEvery;
        foreach (var drawable in _seen)
        {
            var pixels = _view.RectOf(drawable.Bounds);
            var rests = Rests(drawable) && (drawable.IsCached || mayAdd) && !LiesOnMoving(drawable, pixels);
            if (!rests)
                AddMoving(drawable, pixels);
            else if (!drawable.IsCached)
                AddToCache(drawable, pixels);
            drawable.IsCached = rests;
        }
        PruneCache();
        if (_cached.Count > 0 && !_dirtyArea.IsEmpty)
        {
            _picture?.Dispose();
            _picture = card == null ? DrawByProcessor() : DrawByCard(card);
        }
    }

    void AddToCache(Drawable drawable, SKRect pixels)
    {
        _addedAt = _pictureNumber;
        _cached.Add(drawable);
        drawable.CachedPixels = pixels;
        MarkDirty(pixels);
    }

    /// <summary>Removes objects that have started to move, now lie over a moving one, or aren't visible any more.</summary>
    void PruneCache()
    {
        var stay = 0;
        for (var i = 0; i < _cached.Count; i++)
        {
            var drawable = _cached[i];
            if (drawable.IsCached && drawable.SeenAt == _pictureNumber)
            {
                _cached[stay++] = drawable;
                continue;
            }
            drawable.IsCached = false;
            MarkDirty(drawable.CachedPixels);
        }
        _cached.RemoveRange(stay, _cached.Count - stay);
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
    void MarkDirty(SKRect pixels)
    {
        pixels = SKRect.Inflate(pixels, 1, 1);
        _dirtyArea = _dirtyArea.IsEmpty ? pixels : SKRect.Union(_dirtyArea, pixels);
    }

    /// <summary>
    /// Draws the cached objects with the graphics card, like those that move: smooth edges look different if the processor draws them.
    /// </summary>
    SKImage DrawByCard(GRRecordingContext card)
    {
        var size = SizeOfView();
        if (_cardSurface?.Canvas.DeviceClipBounds.Size != size)
        {
            _cardSurface?.Dispose();
            _cardSurface = SKSurface.Create(card, budgeted: false, new SKImageInfo(size.Width, size.Height));
        }
        _cardSurface.Canvas.Save();
        Repair(_cardSurface.Canvas);
        _cardSurface.Canvas.Restore();
        return _cardSurface.Snapshot();
    }

    SKImage DrawByProcessor()
    {
        var size = SizeOfView();
        if (_bitmap?.Info.Size != size)
        {
            _bitmap?.Dispose();
            _bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        }
        _painter.Draw(new(_bitmap.GetPixels(), _bitmap.RowBytes, size.Width, size.Height, SKColorType.Bgra8888), _repair);
        using var pixels = _bitmap.PeekPixels();
        return SKImage.FromPixels(pixels);
    }

    SKSizeI SizeOfView() => new((int)_view.Size.X, (int)_view.Size.Y);

    void Repair(SKCanvas canvas)
    {
        canvas.ClipRect(SKRectI.Ceiling(_dirtyArea, outwards: true));
        canvas.Clear();
        foreach (var drawable in _seen)
            if (drawable.IsCached && drawable.CachedPixels.IntersectsWith(_dirtyArea))
                drawable.Show(canvas, _view);
    }
}
