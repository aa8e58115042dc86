using Engine;
using Engine.Clips;

namespace UI.Components;

/// <summary>
/// Puts a state machine into its first state before the first frame, so that its object doesn't flash up in another pose. The
/// game doesn't use it yet.
/// </summary>
public sealed class AnimatorInitialUpdate(StateMachine? animator) : Component
{
    protected override void OnStarted() => animator?.Advance(0);
}
