using System.Numerics;

namespace Engine.Interface;

/// <summary>What the pointer did.</summary>
/// <param name="Position">In window pixels from the lower left.</param>
/// <param name="Movement">Since the call before, in canvas units: what moves by it stays under the pointer.</param>
/// <param name="Wheel">Turns of the wheel, away from the player above zero.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Movement = default, float Wheel = 0);

// A component gets these calls by having the interface. Each call goes to all such components of the object that was hit, else of
// its nearest parent that has any.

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

/// <summary>The press that began here has ended, wherever the pointer is now.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released here, and nobody above took it for a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IDragBegin
{
    void OnDragBegin(PointerEvent pointer);
}

/// <summary>Has drags for itself: a press on something within ends without a click when the pointer moves on.</summary>
public interface IDrag
{
    /// <summary>Whether a drag that sets out from something within is for it; else one further out may have it.</summary>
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
