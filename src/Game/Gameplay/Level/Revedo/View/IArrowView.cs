using System.Numerics;
using Engine;
using Infrastructure.JsonLevel;
using Themes;

namespace Gameplay.Level.Revedo.View;

/// <summary>Draws one arrow of the board and moves it when it is tapped. It comes from the pool and goes back there.</summary>
public interface IArrowView
{
    Transform Head { get; }

    /// <summary>The middle of the drawn arrow, in world space.</summary>
    Vector3 Center { get; }

    SceneObject SceneObject { get; }

    /// <summary>The arrow that the view draws; null once the view has ended.</summary>
    Arrow? Arrow { get; }

    Color CurrentColor { get; }

    /// <summary>Whether an arrow that is removed may leave. While this is false, it stays where it is.</summary>
    bool AllowAutoDestroy { get; set; }

    /// <summary>Binds the view to this arrow and subscribes to its events.</summary>
    void Setup(Arrow arrow);

    /// <summary>Moves the middle of the arrow to this point.</summary>
    void Move(Vector3 worldPosition);

    /// <summary>Redraws the arrow after its cells have changed.</summary>
    void ReinitBody();

    /// <summary>Sets the colour that the next call of <see cref="UpdateColorArrow"/> applies.</summary>
    void SetTargetColor(Color color);

    /// <param name="arrowPartData">The cells that have a colour of their own.</param>
    /// <param name="colorTheme">
    /// The theme that defines those colours and that of the blink. If it is null, the view keeps the theme that it has.
    /// </param>
    void UpdateColorArrow(bool withAnimation, IReadOnlyList<ArrowPartData>? arrowPartData, ILevelColorTheme? colorTheme);

    void BlinkOnCollided();
}

/// <summary>The events of an arrow's view.</summary>
public interface IArrowViewEvents
{
    /// <summary>
    /// Raised with true when a tapped arrow leaves, before it moves, and with false when a blocked one is back in its place. For
    /// an arrow that a booster removes, the value depends on the type of view.
    /// </summary>
    event Action<ArrowPath, bool>? OnResult;

    /// <summary>Raised when the arrow's colour has changed.</summary>
    event Action? Recolored;
}

/// <summary>Lets an obstacle hide an arrow bit by bit as the arrow flies into it.</summary>
public interface IArrowViewVisibility
{
    /// <summary>
    /// Called at each step of an arrow that leaves, with the distance that it has covered and the total distance. Returns true if
    /// the arrow has reached an obstacle that hides it.
    /// </summary>
    Func<float, float, bool>? OnUpdateArrowDistance { get; set; }

    /// <summary>
    /// Hides the part of the arrow that has flown into the blade. Returns whether any of the arrow is still visible. Each type of
    /// view uses only some of the parameters.
    /// </summary>
    /// <param name="currentDistance">The distance that the arrow has covered.</param>
    /// <param name="targetDistance">The total distance of the arrow's flight.</param>
    /// <param name="distanceBetween">The distance from the cell in front of the arrow to the blade.</param>
    bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null);
}

/// <summary>A pooled object whose movement can be interrupted.</summary>
public interface IMovingPoolItem
{
    void Interrupt();
}
