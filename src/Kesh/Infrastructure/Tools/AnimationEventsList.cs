using Engine;

namespace Kesh.Infrastructure.Tools;

/// <summary>Actions that an animation can call by name. The game's own animations don't need it.</summary>
public sealed class AnimationEventsList(params IReadOnlyList<AnimationEventsList.CustomEvent> events) : Component
{
    public void Call(string id) => events.FirstOrDefault(custom => custom.ID == id)?.Invoke();

    public sealed class CustomEvent(string id, Action handlers)
    {
        public string ID { get; } = id;

        public void Invoke() => handlers();
    }
}
