using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// Brings a camera's zoom smoothly to where it should be. The player sets that by the wheel or with two fingers, and what
/// lies under the pointer then stays there, as far as the <see cref="PanControl"/> beside it allows.
/// </summary>
public sealed class ZoomControl : Component
{
    const float FactorOfWheelTurn = 1.15f;

    /// <summary>How fast the rest of the way shrinks, per second.</summary>
    const float Quickness = 14;

    /// <summary>How near to its target it counts as there, as a share of the zoom.</summary>
    const float Arrived = 0.002f;

    /// <summary>Smaller changes aren't worth a call.</summary>
    const float NotableChange = 0.1f;

    float? _target;
    float _toldZoom;
    Vector2? _heldPoint;
    PanControl? _pan;

    /// <summary>Tells the zoom when it has changed by more than a little since the last call.</summary>
    public event Action<float>? Zoomed;

    /// <summary>Raised at the end of each late call, whether or not anything has changed.</summary>
    public event Action<ZoomControl>? Updated;

    /// <summary>The camera whose zoom it is; the one on the object or below, unless it is set.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Whether the player can turn it. Where it was going already it goes all the same.</summary>
    public bool TakesInput { get; set; } = true;

    public float Minimum { get; set; } = 1;
    public float Maximum { get; set; } = float.PositiveInfinity;

    public float Zoom => Camera?.Zoom ?? Target;

    /// <summary>Where the zoom is going, never beyond the limits. Whoever sets it takes it out of the player's hand.</summary>
    public float Target
    {
        get => Limited(_target ?? Camera?.Zoom ?? 0);
        set => (_target, _heldPoint) = (Limited(value), null);
    }

    /// <summary>How many fingers drive it. The wheel counts as two until the zoom has arrived where it was turned to.</summary>
    public int Fingers => _heldPoint != null ? 2 : App.Current.Input.Touches.Count;

    /// <summary>Shows this many times as much of the world, at once: the picture has another shape.</summary>
    public void Widen(float factor)
    {
        // The way that is left grows too, or a window that is drawn larger step by step would end up with another zoom.
        _target *= factor;
        Camera?.Zoom *= factor;
    }

    protected internal override void OnCreated()
    {
        Camera ??= Object.Find<Camera>(inactiveToo: true);
        _pan = Get<PanControl>();
        _toldZoom = Camera?.Zoom ?? 0;
    }

    protected internal override void OnDisabled() => _heldPoint = null;

    protected internal override void OnFrame()
    {
        if (!TakesInput)
            return;
        var input = App.Current.Input;
        if (input.Wheel != 0)
            Turn(MathF.Pow(FactorOfWheelTurn, -input.Wheel), input.Position);
        else if (input.Touches is [var a, var b])
            Turn(Distance(a.Position - a.Movement, b.Position - b.Movement) / Distance(a.Position, b.Position), (a.Position + b.Position) / 2);
    }

    protected internal override void OnLateFrame()
    {
        if (Camera.IsGone())
            return;
        Approach(Camera);
        if (MathF.Abs(Camera.Zoom - _toldZoom) > NotableChange)
        {
            _toldZoom = Camera.Zoom;
            Zoomed.Raise(this, _toldZoom);
        }
        Updated.Raise(this, this);
        if (_heldPoint == null)
            return;
        _pan?.StayInside();
        if (Camera.Zoom == Target)
            _heldPoint = null;
    }

    void Turn(float factor, Vector2 at)
    {
        if (App.Current.Pointer.IsOverInterface(at))
            return;
        Target *= factor;
        _heldPoint = at;
    }

    void Approach(Camera camera)
    {
        var rest = Target - camera.Zoom;
        var next = MathF.Abs(rest) < Arrived * Target ? Target : camera.Zoom + rest * (1 - MathF.Exp(-Quickness * Time.RealDelta));
        if (next == camera.Zoom)
            return;
        var seen = camera.WindowToWorld(new(_heldPoint ?? Vector2.Zero, 0));
        camera.Zoom = next;
        if (_heldPoint is { } point && !_pan.IsGone())
            _pan.Transform.Position += seen - camera.WindowToWorld(new(point, 0));
    }

    float Limited(float zoom) => MathF.Max(Minimum, MathF.Min(Maximum, zoom));

    static float Distance(Vector2 a, Vector2 b) => MathF.Max(1, Vector2.Distance(a, b));
}
