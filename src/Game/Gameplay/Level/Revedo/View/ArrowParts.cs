using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Creates the sprites that an arrow can be composed of. Each fills a cell, and the arrow flies along the z axis.
/// </summary>
static class ArrowParts
{
    /// <summary>
    /// The rotation, in degrees, that lays a shape flat on the board. Shapes point along the x axis, but arrows on the board along
    /// the z axis.
    /// </summary>
    public static readonly Vector3 Pose = BoardPose.LyingFlat with { Z = 90 };

    [Template("Arrows/HeadArrowView.prefab")]
    static PoolItemBase Head() => Part(ArrowShapes.HeadPart);

    [Template("Arrows/BodyArrowView.prefab")]
    static PoolItemBase Body() => Part(ArrowShapes.BodyPart);

    [Template("Arrows/CornerArrowView.prefab")]
    static PoolItemBase Corner() => Part(ArrowShapes.BendPart);

    [Template("Arrows/TailArrowView.prefab")]
    static PoolItemBase Tail() => Part(ArrowShapes.TailPart);

    static PoolItemDefault Part(Shape shape)
    {
        var part = new PoolItemDefault();
        var sprite = new SpriteRenderer { Shape = shape, SortingOrder = BoardLayers.Arrow };
        sprite.Transform.LocalEuler = Pose;
        part.Object.Add(sprite.Object);
        return part;
    }
}
