using Engine;
using Engine.Clips;

namespace UI.Components;

/// <summary>Shows the first state of a machine before its first frame.</summary>
public sealed class AnimatorInitialUpdate(StateMachine? animator) : Component
{
    protected override void OnStarted() => animator?.Advance(0);
}
