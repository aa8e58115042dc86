using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A component that draws something in the world.</summary>
public abstract class Drawable : Component
{
    /// <summary>The number of calls of <see cref="LooksChanged"/>.</summary>
    int _looksVersion;

    /// <summary>The version for which <see cref="Bounds"/> was last measured; null before the first time.</summary>
    Version? _measuredVersion;

    /// <summary>The version in the last picture that showed the object; null before the first one.</summary>
    Version? _picturedVersion;

    /// <summary>The order in which objects are drawn, whatever their distance: a higher one is drawn over a lower one.</summary>
    public int SortingOrder
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The distance from the current camera, rounded for comparing the drawing order.</summary>
    internal int Distance { get; set; }

    /// <summary>The index among all drawables of the scene, in the order of the tree.</summary>
    internal int TreeOrder { get; set; }

    /// <summary>The bounding box in world space.</summary>
    public Box Bounds
    {
        get
        {
            var current = CurrentVersion;
            if (_measuredVersion == current)
                return field;
            _measuredVersion = current;
            return field = Measure();
        }
    }

    /// <summary>The number of the last picture in which the object was visible.</summary>
    internal int SeenAt { get; private set; }

    /// <summary>The number of the first picture that showed the object as it is now.</summary>
    internal int ChangedAt { get; private set; }

    /// <summary>Whether the object is drawn from the cache of <see cref="RestingPicture"/>.</summary>
    internal bool IsCached { get; set; }

    /// <summary>The object's area in the cache of <see cref="RestingPicture"/>, in pixels.</summary>
    internal SKRect CachedPixels { get; set; }

    /// <summary>The area in the last picture of the window, in pixels; empty if the object wasn't visible.</summary>
    internal SKRect DrawnAt { get; set; }

    /// <summary>
    /// A shared object that is shown, such as a mesh, and its version number, which is different after each change.
    /// </summary>
    protected virtual (object? Thing, int Version) Shown => default;

    Version CurrentVersion => new(_looksVersion, Transform.Version, Shown);

    /// <summary>Computes the bounding box in world space. Called after each change.</summary>
    protected abstract Box Measure();

    /// <summary>
    /// Draws the object; the canvas is in pixels of the view. The result must stay the same
    /// until <see cref="LooksChanged"/> is called.
    /// </summary>
    protected abstract void Draw(SKCanvas canvas, in View view);

    /// <summary>
    /// Adds rectangles, in pixels, that cover all that the object draws. The tighter they are,
    /// the less has to be drawn again around it.
    /// </summary>
    protected internal virtual void AddParts(in View view, List<SKRect> parts) => parts.Add(view.RectOf(Bounds));

    internal void Show(SKCanvas canvas, in View view)
    {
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

    /// <summary>Updates <see cref="SeenAt"/> and <see cref="ChangedAt"/> for a picture in which the object is visible.</summary>
    internal void MarkSeen(int picture)
    {
        SeenAt = picture;
        var current = CurrentVersion;
        if (_picturedVersion == current)
            return;
        _picturedVersion = current;
        ChangedAt = picture;
    }

    internal override void Join(World world) => world.Scenery.Reorder();
    internal override void Leave(World world) => world.Scenery.Reorder();

    /// <summary>Sets a field that affects the appearance or extent, and calls <see cref="LooksChanged"/> for a new value.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LooksChanged();
    }

    /// <summary>
    /// Marks the appearance or extent of the object as changed. Changes of its transform are detected automatically.
    /// </summary>
    protected void LooksChanged()
    {
        _looksVersion++;
        if (State.HasFlag(ComponentState.Enabled))
            Redrawing.Request(Transform);
    }

    /// <summary>Identifies the object's appearance and place. Any change of them leads to another version.</summary>
    readonly record struct Version(int Looks, int Pose, (object? Thing, int Version) Shown);
}
