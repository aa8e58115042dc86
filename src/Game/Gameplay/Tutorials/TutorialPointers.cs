using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Configs;

namespace Gameplay.Tutorials;

/// <summary>
/// A pointer that moves from its place to a point, once or repeatedly. Times are in seconds. Meant for new tutorials; the game
/// doesn't use it yet.
/// </summary>
public sealed class TutorialMovePointer(Image image) : UiComponent
{
    /// <summary>The number of movements; -1 to repeat them endlessly.</summary>
    public int Loops { get; init; } = -1;

    public float StartDelay { get; init; }
    public float MoveDuration { get; init; } = 1;

    /// <summary>Whether the pointer fades in before it moves, and out afterwards.</summary>
    public bool HasAlpha { get; init; }

    public float AlphaFrom { get; init; }
    public float AlphaTo { get; init; } = 1;
    public float AlphaDuration { get; init; }
    public Curve Curve { get; init; } = Curve.Linear;

    /// <param name="destination">In window pixels.</param>
    public void Init(Vector3 destination)
    {
        var movement = new TweenSequence().Pause(StartDelay);
        if (HasAlpha)
        {
            image.Color = Color.White.WithAlpha(AlphaFrom);
            movement.Append(image.TweenAlpha(AlphaTo, AlphaDuration));
        }
        movement.Append(Transform.TweenPosition(destination, MoveDuration));
        if (HasAlpha)
            movement.Append(image.TweenAlpha(AlphaFrom, AlphaDuration));
        movement.Ease(Curve).LinkTo(this);
        if (Loops < 0)
            movement.Forever();
        else
            movement.Loops(Loops);
    }
}

/// <summary>
/// A pointer that swings back and forth beside its target. Meant for new tutorials; the game doesn't use it yet.
/// </summary>
public sealed class TutorialTargetPointer(Image image) : UiComponent
{
    public TimeSpanValue StartDelay { get; init; } = TimeSpanValue.Empty;

    /// <summary>The duration of a swing in one direction, in seconds.</summary>
    public float MoveDuration { get; init; } = 0.5f;

    /// <summary>The largest offset of the swing, which goes to either side.</summary>
    public Vector3 LocalOffset { get; init; }

    public Curve Curve { get; init; } = Curve.Linear;

    public void Init() => Swing().Forget();

    async Task Swing()
    {
        await Wait.Seconds((float)((TimeSpan)StartDelay).TotalSeconds, DestroyToken);
        await new TweenSequence()
            .Append(image.Transform.TweenLocalPosition(LocalOffset, MoveDuration).Ease(Curve))
            .Append(image.Transform.TweenLocalPosition(-LocalOffset, MoveDuration).Ease(Curve))
            .Forever().LinkTo(this);
    }
}

/// <summary>Holds the id by which tutorials refer to an object. The game doesn't use it yet.</summary>
public sealed class TutorialIdComponent(string id = "") : UiComponent
{
    public string Id { get; private set; } = id;

    public void SetId(string id) => Id = id;
}
