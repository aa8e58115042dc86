using System.Numerics;
using Engine.Clips;
using Engine.Interface;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>An element that a tutorial shows, with an optional animation that starts when it appears.</summary>
public sealed class ViewTutorialElement : UIElement
{
    public ViewTutorialElement()
    {
        Active = false;
        Object.Add(new CanvasGroup());
        Animation = new FadeShowHideAnimationDefault();
    }

    public StateMachine? Animator { get; init; }

    /// <summary>The state that the animator plays when the element appears.</summary>
    public string AnimationName { get; init; } = "";

    /// <param name="position">In window pixels.</param>
    public void SetPosition(Vector2 position) => Rect.Position = new(position, 0);

    protected override void OnShown() => Animator?.Play(AnimationName);
}
