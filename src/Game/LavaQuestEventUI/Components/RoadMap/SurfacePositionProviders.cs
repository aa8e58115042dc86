using System.Numerics;
using Engine;
using Engine.Interface;

namespace LavaQuestEventUI.Components;

/// <summary>Provides the world positions of birds on a step.</summary>
public abstract class StepViewSurfacePositionProvider : Component
{
    /// <summary>The position of the player's bird; null for a random one.</summary>
    public UiComponent? PlayerSurfacePoint { get; init; }

    public abstract Vector3 GetWorldRandomPositionOnSurface();

    public Vector3 GetWorldPlayerPositionOnSurface() => PlayerSurfacePoint?.Transform.Position ?? GetWorldRandomPositionOnSurface();
}

/// <summary>Provides the world positions of birds on a step, and of those that miss it.</summary>
public abstract class StepViewOutOfSurfacePositionProvider : StepViewSurfacePositionProvider
{
    public abstract Vector3 GetWorldRandomPositionOutOfSurface();

    /// <summary>Converts a position relative to the middle of the step to a world position, at any zoom of the road.</summary>
    private protected Vector3 ToWorld(float x, float y) => Transform.PointToWorld(new(x, y, 0));
}

/// <summary>Provides random positions on a round step and around it. The game's own steps don't use this.</summary>
public sealed class RadialSurfacePositionProvider : StepViewOutOfSurfacePositionProvider
{
    public float InnerRadius { get; init; } = 25;
    public float OuterRadius { get; init; } = 50;
    public float InnerRadiusOutOfSurface { get; init; } = 50;
    public float OuterRadiusOutOfSurface { get; init; } = 100;

    public override Vector3 GetWorldRandomPositionOnSurface() => GetPoint(InnerRadius, OuterRadius);
    public override Vector3 GetWorldRandomPositionOutOfSurface() => GetPoint(InnerRadiusOutOfSurface, OuterRadiusOutOfSurface);

    /// <summary>Returns a random point between two circles. All points are equally likely.</summary>
    Vector3 GetPoint(float inner, float outer)
    {
        var radius = MathF.Sqrt(Chance.Range(inner * inner, outer * outer));
        var (sine, cosine) = MathF.SinCos(Chance.Range(0, MathF.Tau));
        return ToWorld(radius * cosine, radius * sine);
    }
}

/// <summary>
/// Provides positions in a rectangle on the step and in another one beside it. Each position keeps a distance from the last few.
/// </summary>
public sealed class RectSurfacePositionProvider : StepViewOutOfSurfacePositionProvider
{
    /// <summary>
    /// The distance between two successive positions, as a share of the width. The golden ratio keeps each position away from the
    /// last few.
    /// </summary>
    const float GoldenSection = 0.618f;

    /// <summary>The horizontal position of the last bird, as a share of the width.</summary>
    float _lastX = Chance.Share;

    public required UiComponent InsideSurfaceRect { get; init; }
    public required UiComponent OutsideSurfaceRect { get; init; }

    public override Vector3 GetWorldRandomPositionOnSurface() => GetPoint(InsideSurfaceRect.Rect);
    public override Vector3 GetWorldRandomPositionOutOfSurface() => GetPoint(OutsideSurfaceRect.Rect);

    Vector3 GetPoint(RectTransform rect)
    {
        _lastX = (_lastX + GoldenSection) % 1;
        var area = rect.Rect;
        return rect.PointToWorld(new(float.Lerp(area.Left, area.Right, _lastX), Chance.Range(area.Top, area.Bottom), 0));
    }
}

/// <summary>Provides random positions on a rectangular step and around it. The game's own steps don't use this.</summary>
public sealed class SquareSurfacePositionProvider : StepViewOutOfSurfacePositionProvider
{
    enum Direction { Left, Right, Up, Down }

    public float HalfWidth { get; init; } = 25;
    public float HalfHeight { get; init; } = 25;
    public float HalfWidthOutOfSurface { get; init; } = 50;
    public float HalfHeightOutOfSurface { get; init; } = 50;

    public override Vector3 GetWorldRandomPositionOnSurface()
    {
        var x = Chance.Range(-HalfWidth, HalfWidth);
        return ToWorld(x, Chance.Range(-HalfHeight, HalfHeight));
    }

    public override Vector3 GetWorldRandomPositionOutOfSurface()
    {
        var direction = (Direction)Chance.Range(0, 4);
        var x = direction switch
        {
            Direction.Left => Chance.Range(-HalfWidthOutOfSurface, -HalfWidth),
            Direction.Right => Chance.Range(HalfWidth, HalfWidthOutOfSurface),
            _ => Chance.Range(-HalfWidthOutOfSurface, HalfWidthOutOfSurface),
        };
        var y = direction switch
        {
            Direction.Up => Chance.Range(HalfHeight, HalfHeightOutOfSurface),
            Direction.Down => Chance.Range(-HalfHeightOutOfSurface, -HalfHeight),
            _ => Chance.Range(-HalfHeightOutOfSurface, HalfHeightOutOfSurface),
        };
        return ToWorld(x, y);
    }
}
