using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Something in the world that can be seen.</summary>
public abstract class Drawable : Component
{
    int _looks, _measuredLooks = -1, _measuredPose, _changes, _notedChanges;
    (object? Thing, int Version) _measuredShown;

    /// <summary>Higher ones are drawn over lower ones, whatever their distance.</summary>
    public int SortingOrder
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The distance from the camera that is drawing, as it counts for the order.</summary>
    internal int Distance { get; set; }

    /// <summary>The place among all drawables of the tree.</summary>
    internal int TreeOrder { get; set; }

    /// <summary>The room that it takes up in the world.</summary>
    public Box Room
    {
        get
        {
            var shown = Shown;
            if (_measuredLooks == _looks && _measuredPose == Transform.Version && _measuredShown == shown)
                return field;
            (_measuredLooks, _measuredPose, _measuredShown) = (_looks, Transform.Version, shown);
            _changes++;
            return field = Measure();
        }
    }

    /// <summary>The number of the window's picture in which it was seen last, and of that in which it had changed last.</summary>
    internal int SeenAt { get; private set; }

    internal int ChangedAt { get; private set; }

    /// <summary>Whether it comes from the picture of what rests, and its place there.</summary>
    internal bool IsKept { get; set; }

    internal SKRect KeptPixels { get; set; }

    /// <summary>Where it was when it was drawn last, in pixels.</summary>
    internal SKRect DrawnAt { get; private set; }

    /// <summary>What it shows when that belongs to others too, and a number that is another one after each change of it.</summary>
    protected virtual (object? Thing, int Version) Shown => default;

    /// <summary>Finds out which room it takes up in the world; asked after each change.</summary>
    protected abstract Box Measure();

    /// <summary>Draws itself; the canvas counts in pixels of the view. Until its looks change, it must draw the same.</summary>
    protected abstract void Draw(SKCanvas canvas, in View view);

    /// <summary>Adds rectangles of pixels outside of which it draws nothing: the closer, the less is drawn anew around it.</summary>
    protected internal virtual void AddParts(in View view, List<SKRect> parts) => parts.Add(view.RectOf(Room));

    internal void Show(SKCanvas canvas, in View view)
    {
        DrawnAt = view.RectOf(Room);
        var depth = canvas.SaveCount;
        try
        {
            Draw(canvas, view);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{Object.Path} ({GetType().Name}.{nameof(Draw)})");
            canvas.RestoreToCount(depth);
        }
    }

    internal void NoteChange(int picture)
    {
        SeenAt = picture;
        _ = Room;
        if (_notedChanges == _changes)
            return;
        _notedChanges = _changes;
        ChangedAt = picture;
    }

    internal override void Join(World world) => world.Scenery.Reorder();
    internal override void Leave(World world) => world.Scenery.Reorder();

    /// <summary>Sets a field that its looks depend on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LooksChanged();
    }

    /// <summary>It looks or lies different from now on; a change of its transform needs no call.</summary>
    protected void LooksChanged()
    {
        _looks++;
        Redrawing.Request();
    }
}
