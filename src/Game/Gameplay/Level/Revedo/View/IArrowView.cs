using System.Numerics;
using Engine;
using Infrastructure.JsonLevel;
using Themes;

namespace Gameplay.Level.Revedo.View;

/// <summary>Draws one arrow of the board and moves it when it is tapped. It comes from the pool and goes back there.</summary>
public interface IArrowView
{
    Transform Head { get; }

    /// <summary>The middle of the arrow as it is drawn, in the world.</summary>
    Vector3 Center { get; }

    SceneObject SceneObject { get; }

    /// <summary>None once the view has ended.</summary>
    Arrow? Arrow { get; }

    Color CurrentColor { get; }

    /// <summary>While it is false, an arrow that is to leave waits where it is.</summary>
    bool AllowAutoDestroy { get; set; }

    /// <summary>Shows this arrow from now on, and listens to it.</summary>
    void Setup(Arrow arrow);

    /// <summary>Puts the middle of the arrow at a point of the world.</summary>
    void Move(Vector3 worldPosition);

    /// <summary>The arrow lies on other cells now.</summary>
    void ReinitBody();

    /// <summary>The colour to take at the next redrawing.</summary>
    void SetTargetColor(Color color);

    /// <param name="arrowPartData">Cells with a colour of their own.</param>
    /// <param name="colorTheme">Knows these colours; the last one given also knows the blink.</param>
    void UpdateColorArrow(bool withAnimation, IReadOnlyList<ArrowPartData>? arrowPartData, ILevelColorTheme? colorTheme);

    void BlinkOnCollided();
}

/// <summary>Tells how an arrow fared.</summary>
public interface IArrowViewEvents
{
    /// <summary>
    /// True when a tapped arrow leaves, before it moves; false when a blocked one is back in its place. For an arrow that a
    /// booster takes away, the views differ.
    /// </summary>
    event Action<ArrowPath, bool>? OnResult;

    /// <summary>The arrow shows another colour.</summary>
    event Action? Recolored;
}

/// <summary>Lets what stands in an arrow's way swallow it.</summary>
public interface IArrowViewVisibility
{
    /// <summary>
    /// Asked at each step of an arrow that leaves, with the way that it has come and the whole way: has it reached something
    /// that swallows it?
    /// </summary>
    Func<float, float, bool>? OnUpdateArrowDistance { get; set; }

    /// <summary>Hides what has gone into the blade; tells whether anything is left to see.</summary>
    /// <param name="distanceBetween">The way from the path's first cell to the blade.</param>
    bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null);
}

/// <summary>A pooled thing whose movement can be cut short.</summary>
public interface IMovingPoolItem
{
    void Interrupt();
}
