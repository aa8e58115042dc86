using System.Numerics;
using Engine.Windowing;

namespace Engine.Drawing;

/// <summary>
/// Lets the player drag the world: its object, which carries the camera, moves so that what was grasped stays under the
/// pointer or the finger.
/// </summary>
public sealed class PanControl : Component
{
    Vector2? _grasped;
    bool _isOnInterface;

    /// <summary>The camera that looks; the one on the object or below, unless it is set.</summary>
    public Camera? Camera { get; set; }

    /// <summary>How far the pointer must move before it drags, as a share of the window's shorter side: a tap never does.</summary>
    public float DeadZone { get; set; } = 0.05f;

    /// <summary>The main button of the mouse has something else to do; another one drags.</summary>
    public bool ByOtherButton { get; init; }

    /// <summary>The corners of the room that the player may move the object in.</summary>
    public Vector3 Min { get; set; } = new(float.NegativeInfinity);

    public Vector3 Max { get; set; } = new(float.PositiveInfinity);

    public bool IsDragging { get; private set; }

    /// <summary>Brings the object back into its room.</summary>
    public void StayInside() => Transform.Position = Vector3.Max(Min, Vector3.Min(Max, Transform.Position));

    protected internal override void OnCreated() => Camera ??= Object.Find<Camera>(inactiveToo: true);

    protected internal override void OnDisabled() => Release();

    protected internal override void OnFrame()
    {
        if (Camera.IsGone() || FindPointer(App.Current.Input) is not { } pointer)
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
            var strayed = pointer - grasped;
            var deadZone = DeadZone * MathF.Min(Display.Width, Display.Height);
            if (strayed.Length() <= deadZone)
                return;
            grasped += Vector2.Normalize(strayed) * deadZone;
        }
        (IsDragging, _grasped) = (true, pointer);
        Transform.Position += camera.WindowToWorld(new(grasped, 0)) - camera.WindowToWorld(new(pointer, 0));
        StayInside();
    }

    void Release() => (IsDragging, _grasped) = (false, null);

    /// <summary>Where the mouse or the only finger presses.</summary>
    Vector2? FindPointer(InputRecord input) => input.Touches.Count switch
    {
        0 => (ByOtherButton ? input.OtherHeld : input.Held) ? input.Position : null,
        1 => input.Touches[0].Position,
        _ => null,
    };
}
