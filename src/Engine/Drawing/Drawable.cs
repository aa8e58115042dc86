using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Something in the world that can be seen.</summary>
public abstract class Drawable : Component
{
    int _looks, _measuredLooks = -1, _measuredPose;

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
            if (_measuredLooks == _looks && _measuredPose == Transform.Version)
                return field;
            (_measuredLooks, _measuredPose) = (_looks, Transform.Version);
            return field = Measure();
        }
    }

    /// <summary>Finds out which room it takes up in the world; asked after each change.</summary>
    protected abstract Box Measure();

    /// <summary>Draws itself; the canvas counts in pixels of the view.</summary>
    protected internal abstract void Draw(SKCanvas canvas, in View view);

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
