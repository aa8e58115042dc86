using System.Numerics;

namespace Engine.Interface;

/// <summary>An element whose content determines how large it should be.</summary>
public interface IPreferredSize
{
    /// <summary>The size that the content needs, in canvas units.</summary>
    Vector2 PreferredSize { get; }
}

/// <summary>
/// Arranges its children, or resizes itself to fit them, whenever a size or the number of children changes. While it is disabled,
/// everything stays in place.
/// </summary>
public abstract class LayoutGroup : UiComponent
{
    /// <summary>Whether <see cref="Layout"/> has yet to arrange the group.</summary>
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
