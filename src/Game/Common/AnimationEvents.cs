using Engine;

namespace Gameplay.Monobehaviors;

public enum AnimationEventType { Open, Close, Enter }

/// <summary>
/// Raises events that are called by a clip: <c>clip.Call(0.2f, () =&gt; events.AnimationEvent(AnimationEventType.Open))</c>. The
/// clips of this game call their handlers directly.
/// </summary>
public sealed class AnimationEvents : Component
{
    public event Action<AnimationEventType>? OnAnimation;
    public event Action<AnimationEventType>? OnAnimationEnd;

    public void AnimationEvent(AnimationEventType type) => OnAnimation?.Invoke(type);
    public void AnimationEndEvent(AnimationEventType type) => OnAnimationEnd?.Invoke(type);
}
