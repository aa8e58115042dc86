using Engine;

namespace UI.Components;

/// <summary>Raises an event when an animation clip reaches one of its markers.</summary>
public sealed class AnimationMarkerTrigger : Component
{
    public event Action? Triggered;
    public event Action<string>? TriggeredWithId;

    public void Trigger() => Triggered?.Invoke();
    public void TriggerWithId(string id) => TriggeredWithId?.Invoke(id);
}
