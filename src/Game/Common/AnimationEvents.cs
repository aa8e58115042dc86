using Engine;

namespace Gameplay.Monobehaviors;

public enum AnimationEventType { Open, Close, Enter }

/// <summary>Passes on what a clip calls: <c>clip.Call(0.2f, () =&gt; events.AnimationEvent(AnimationEventType.Open))</c>.</summary>
public sealed class AnimationEvents : Component
{
    public event Action<AnimationEventType>? OnAnimation;
    public event Action<AnimationEventType>? OnAnimationEnd;

    public void AnimationEvent(AnimationEventType type) => OnAnimation?.Invoke(type);
    public void AnimationEndEvent(AnimationEventType type) => OnAnimationEnd?.Invoke(type);
}
