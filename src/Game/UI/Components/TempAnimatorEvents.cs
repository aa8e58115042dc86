using Engine;
using Engine.Clips;

namespace UI.Components;

/// <summary>Lets animation clips enable and disable a state machine. The game doesn't use it yet.</summary>
public sealed class TempAnimatorEvents(StateMachine animator) : Component
{
    public void EnableAnimator() => animator.Enabled = true;
    public void DisableAnimator() => animator.Enabled = false;
}
