using Engine;

namespace UI.Components;

/// <summary>
/// Raises an event when an animation clip calls one of its methods at a certain time. The game doesn't use it yet.
/// </summary>
public sealed class AnimationMarkerTrigger : Component
{
    public event Action? Triggered;
    public event Action<string>? TriggeredWithId;

    public void Trigger() => Triggered?.Invoke();
    public void TriggerWithId(string id) => TriggeredWithId?.Invoke(id);
}
