using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// Moves a camera's zoom smoothly to its target, which the player changes with the wheel or two fingers. The point under the
/// pointer then stays in place, as far as the object's <see cref="PanControl"/> allows.
/// </summary>
public sealed class ZoomControl : Component
{
    const float FactorOfWheelTurn = 1.15f;

    /// <summary>The rate per second at which the remaining difference decreases.</summary>
    const float Quickness = 14;

    /// <summary>The difference at which the target counts as reached, as a share of the zoom.</summary>
    const float Arrived = 0.002f;

    /// <summary>The change of the zoom from which <see cref="Zoomed"/> is raised.</summary>
    const float NotableChange = 0.1f;

    float? _target;
    float _raisedZoom;

    /// <summary>The window point that stays in place while the player zooms; null if only code has set the target.</summary>
    Vector2? _heldPoint;

    PanControl? _pan;

    /// <summary>Raised with the zoom when it has changed noticeably since the last time.</summary>
    public event Action<float>? Zoomed;

    /// <summary>Raised late in every frame, whether or not the zoom has changed.</summary>
    public event Action<ZoomControl>? Updated;

    /// <summary>The camera to zoom. Unless it is set, the first one on the object or its children.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Whether the player can change the zoom. If not, a change that has begun is still completed.</summary>
    public bool TakesInput { get; set; } = true;

    public float Minimum { get; set; } = 1;
    public float Maximum { get; set; } = float.PositiveInfinity;

    /// <summary>Half the visible height, in world units: a higher value shows more of the world, but smaller.</summary>
    public float Zoom => Camera?.Zoom ?? Target;

    /// <summary>The zoom to move to, within the limits. Setting it cancels the player's own zooming.</summary>
    public float Target
    {
        get => Limited(_target ?? Camera?.Zoom ?? 0);
        set => (_target, _heldPoint) = (Limited(value), null);
    }

    /// <summary>
    /// The number of fingers on the screen. Zooming with the wheel counts as two, until the zoom has reached its target.
    /// </summary>
    public int Fingers => _heldPoint != null ? 2 : App.Current.Input.Touches.Count;

    /// <summary>Multiplies the visible height by this factor at once, for a picture whose shape has changed.</summary>
    public void Widen(float factor)
    {
        // The target is scaled too. Otherwise a window that is resized in steps would end up with another zoom.
        _target *= factor;
        Camera?.Zoom *= factor;
    }

    protected internal override void OnCreated()
    {
        Camera ??= Object.Find<Camera>(inactiveToo: true);
        _pan = Get<PanControl>();
        _raisedZoom = Camera?.Zoom ?? 0;
    }

    protected internal override void OnDisabled() => _heldPoint = null;

    protected internal override void OnFrame()
    {
        if (!TakesInput)
            return;
        var input = App.Current.Input;
        if (input.Wheel != 0)
            ZoomBy(MathF.Pow(FactorOfWheelTurn, -input.Wheel), input.Position);
        else if (input.Touches is [var a, var b])
        {
            var distanceBefore = Distance(a.Position - a.Movement, b.Position - b.Movement);
            var distance = Distance(a.Position, b.Position);
            ZoomBy(distanceBefore / distance, at: (a.Position + b.Position) / 2);
        }
    }

    protected internal override void OnLateFrame()
    {
        if (Camera.IsGone())
            return;
        Approach(Camera);
        if (MathF.Abs(Camera.Zoom - _raisedZoom) > NotableChange)
        {
            _raisedZoom = Camera.Zoom;
            Zoomed.Raise(this, _raisedZoom);
        }
        Updated.Raise(source: this, value: this);
        if (_heldPoint == null)
            return;
        _pan?.StayInside();
        if (Camera.Zoom == Target)
            _heldPoint = null;
    }

    void ZoomBy(float factor, Vector2 at)
    {
        if (App.Current.Pointer.IsOverInterface(at))
            return;
        Target *= factor;
        _heldPoint = at;
    }

    void Approach(Camera camera)
    {
        var difference = Target - camera.Zoom;
        var next = MathF.Abs(difference) < Arrived * Target ? Target : camera.Zoom + difference * (1 - MathF.Exp(-Quickness * Time.RealDelta));
        if (next == camera.Zoom)
            return;
        var pointBefore = camera.WindowToWorld(new(_heldPoint ?? Vector2.Zero, 0));
        camera.Zoom = next;
        if (_heldPoint is { } point && !_pan.IsGone())
            _pan.Transform.Position += pointBefore - camera.WindowToWorld(new(point, 0));
    }

    float Limited(float zoom) => MathF.Max(Minimum, MathF.Min(Maximum, zoom));

    static float Distance(Vector2 a, Vector2 b) => MathF.Max(1, Vector2.Distance(a, b));
}
