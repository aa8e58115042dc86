using System.Numerics;

namespace Engine.Interface;

/// <summary>Something that knows how much room it would like to have.</summary>
public interface IPreferredSize
{
    /// <summary>In canvas units.</summary>
    Vector2 PreferredSize { get; }
}

/// <summary>
/// Places its children, or fits itself to them, whenever a size or the number of children changes. Switched off, it
/// leaves everything where it is.
/// </summary>
public abstract class LayoutGroup : UiComponent
{
    internal bool IsDue { get; set; }

    protected internal abstract void Arrange();

    protected internal override void OnEnabled() => Layout.Request(this);

    protected static bool TakesPart(SceneObject child) => child.Active && child.Transform is RectTransform;

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        Layout.Request(this);
    }
}
