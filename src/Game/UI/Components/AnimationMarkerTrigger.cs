using Engine;

namespace UI.Components;

/// <summary>Passes on what a clip calls at its marks to whoever wants to know. Nobody uses it yet.</summary>
public sealed class AnimationMarkerTrigger : Component
{
    public event Action? Triggered;
    public event Action<string>? TriggeredWithId;

    public void Trigger() => Triggered?.Invoke();
    public void TriggerWithId(string id) => TriggeredWithId?.Invoke(id);
}
