using Engine;
using Engine.Clips;

namespace UI.Components;

/// <summary>Lets clips switch a state machine on and off.</summary>
public sealed class TempAnimatorEvents(StateMachine animator) : Component
{
    public void EnableAnimator() => animator.Enabled = true;
    public void DisableAnimator() => animator.Enabled = false;
}
