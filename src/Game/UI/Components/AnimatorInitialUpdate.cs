using Engine;
using Engine.Clips;

namespace UI.Components;

/// <summary>Shows the first state of a machine before its first frame. Nobody uses it yet.</summary>
public sealed class AnimatorInitialUpdate(StateMachine? animator) : Component
{
    protected override void OnStarted() => animator?.Advance(0);
}
