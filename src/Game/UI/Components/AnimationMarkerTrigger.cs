using Engine;

namespace UI.Components;

/// <summary>Tells whoever listens that a clip has come to one of its marks.</summary>
public sealed class AnimationMarkerTrigger : Component
{
    public event Action? Triggered;
    public event Action<string>? TriggeredWithId;

    public void Trigger() => Triggered?.Invoke();
    public void TriggerWithId(string id) => TriggeredWithId?.Invoke(id);
}
