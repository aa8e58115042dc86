using System.Numerics;
using Engine.Windowing;

namespace Engine.Drawing;

/// <summary>
/// Lets the player drag the world. It moves its object, which carries the camera, so that the point
/// where the drag began stays under the pointer.
/// </summary>
public sealed class PanControl : Component
{
    /// <summary>The pointer's position at the press or, during a drag, in the last frame; null while nothing is pressed.</summary>
    Vector2? _grasped;

    bool _isOnInterface;

    /// <summary>The camera to convert positions with. Unless it is set, the first one on the object or its children.</summary>
    public Camera? Camera { get; set; }

    /// <summary>
    /// How far the pointer must move before a drag begins, as a share of the window's shorter
    /// side. It keeps taps from moving the world.
    /// </summary>
    public float DeadZone { get; set; } = 0.05f;

    /// <summary>Whether the other mouse buttons drag, instead of the main one or a finger.</summary>
    public bool ByOtherButton { get; init; }

    /// <summary>The lowest position that the player can move the object to.</summary>
    public Vector3 Min { get; set; } = new(float.NegativeInfinity);

    public Vector3 Max { get; set; } = new(float.PositiveInfinity);

    public bool IsDragging { get; private set; }

    /// <summary>Moves the object back between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public void StayInside() => Transform.Position = Vector3.Max(Min, Vector3.Min(Max, Transform.Position));

    protected internal override void OnCreated() => Camera ??= Object.Find<Camera>(inactiveToo: true);

    protected internal override void OnDisabled() => Release();

    protected internal override void OnFrame()
    {
        var input = App.Current.Input;
        // Since the last frame, the pointer may have been released and pressed elsewhere, which isn't a drag.
        if (input.Pressed || input.Touches is [{ Phase: TouchPhase.Began }])
            Release();
        if (Camera.IsGone() || FindPointer(input) is not { } pointer)
            Release();
        else if (_grasped is not { } grasped)
            (_grasped, _isOnInterface) = (pointer, App.Current.Pointer.IsOverInterface(pointer));
        else if (!_isOnInterface)
            Follow(Camera, grasped, pointer);
    }

    void Follow(Camera camera, Vector2 grasped, Vector2 pointer)
    {
        if (!IsDragging)
        {
            var offset = pointer - grasped;
            var deadZone = DeadZone * MathF.Min(Display.Width, Display.Height);
            if (offset.Length() <= deadZone)
                return;
            // Starts from the edge of the dead zone, so that the world doesn't jump.
            grasped += Vector2.Normalize(offset) * deadZone;
        }
        (IsDragging, _grasped) = (true, pointer);
        Transform.Position += camera.WindowToWorld(new(grasped, 0)) - camera.WindowToWorld(new(pointer, 0));
        StayInside();
    }

    void Release() => (IsDragging, _grasped) = (false, null);

    /// <summary>Returns the position of the mouse while its button is held, or that of a single finger; otherwise null.</summary>
    Vector2? FindPointer(InputRecord input) => input.Touches.Count switch
    {
        0 => (ByOtherButton ? input.OtherHeld : input.Held) ? input.Position : null,
        1 when !ByOtherButton => input.Touches[0].Position,
        _ => null,
    };
}
