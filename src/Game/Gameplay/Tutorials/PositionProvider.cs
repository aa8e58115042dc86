using System.Numerics;
using DataStorage;
using Engine;
using Engine.Interface;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>
/// Provides the point of the window to which a tutorial directs the player. It may move, so read it in each frame.
/// </summary>
public abstract class PositionProvider : Component
{
    /// <summary>Returns the current position in window pixels.</summary>
    public abstract Vector2 GetPosition();
}

/// <summary>Provides the position of an arrow on the board.</summary>
/// <param name="arrowIndex">The index among the arrows that are left. If there are fewer, it is the last one.</param>
public sealed class ArrowPositionProvider(int arrowIndex) : PositionProvider
{
    /// <summary>The offset from the middle of the arrow to the provided position, in canvas units.</summary>
    public Vector2 Offset { get; init; }

    public override Vector2 GetPosition()
    {
        var board = GlobalServiceContainer.Get<IVuzuroVoriviveru>();
        var arrow = board?.Revedo.Where(static arrow => !arrow.Collected).Take(arrowIndex + 1).LastOrDefault();
        if (arrow == null || Data.Scene.MainCamera is not { } camera)
            return Display.Size / 2;
        var tile = Arrow.GetCenterArrow(arrow);
        var point = camera.WorldToWindow(LevelGridUtils.GetGridPosition(board!.FieldSize) + new Vector3(tile.X, 0, tile.Y));
        return new Vector2(point.X, point.Y) + Offset * Canvas.PixelsPerUnit;
    }
}

/// <summary>
/// Provides the position of an element of a screen. Meant for new tutorials; the game doesn't use it yet.
/// </summary>
public sealed class ReferenceElementWorldPositionProvider(ReferenceElementProvider elementProvider) : PositionProvider
{
    public override Vector2 GetPosition() =>
        elementProvider.Get()?.Rect.Position is { } position ? new(position.X, position.Y) : Display.Size / 2;
}

/// <summary>Provides a fixed point of the window, as shares of its size from the lower left corner.</summary>
public sealed class ViewportPositionProvider(float x = 0.5f, float y = 0.5f) : PositionProvider
{
    public override Vector2 GetPosition() => Display.Size * new Vector2(x, y);
}
