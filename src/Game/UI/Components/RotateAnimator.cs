using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Keeps its object turning. Meant for new screens; the game doesn't use it yet.</summary>
public sealed class RotateAnimator : UiComponent
{
    float _rotation;

    public float DegreesPerSecond { get; init; } = 15;
    public bool IgnoreTimeScale { get; init; }

    protected override void OnFrame()
    {
        _rotation = (_rotation + DegreesPerSecond * (IgnoreTimeScale ? Time.RealDelta : Time.Delta)) % 360;
        Transform.Euler = new(0, 0, _rotation);
    }
}
