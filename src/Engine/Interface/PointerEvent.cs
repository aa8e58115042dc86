using System.Numerics;

namespace Engine.Interface;

/// <summary>An action of the pointer.</summary>
/// <param name="Position">The position in window pixels from the lower left corner.</param>
/// <param name="Movement">
/// The movement since the last call, in canvas units. An element moved by it stays under the pointer.
/// </param>
/// <param name="Wheel">The turns of the wheel; positive away from the player.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Movement = default, float Wheel = 0);

// A component receives these calls by implementing the interfaces. Each call goes to all components of the object under the
// pointer that implement it, or else to those of the nearest parent that has any.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Handles the end of a press on the element, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Handles a click: a press and release on the element without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IDragBegin
{
    void OnDragBegin(PointerEvent pointer);
}

/// <summary>
/// Handles drags. When the pointer moves after a press on a child, the press becomes a drag and doesn't end in a click.
/// </summary>
public interface IDrag
{
    /// <summary>
    /// Whether this component accepts a drag in this direction that starts on a child.
    /// Otherwise the next one further out is asked.
    /// </summary>
    bool Wants(Vector2 direction) => true;

    void OnDrag(PointerEvent pointer);
}

public interface IDragEnd
{
    void OnDragEnd(PointerEvent pointer);
}

public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
