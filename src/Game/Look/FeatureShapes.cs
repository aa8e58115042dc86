using System.Numerics;
using Engine.Drawing;
using SkiaSharp;

namespace Look;

/// <summary>
/// The shapes of blocks, blades and pipes, each split into parts of one colour. A cell has the size 1, and y points up.
/// </summary>
public static class FeatureShapes
{
    /// <summary>The parts of a block: the whole shape, its lighter upper half, and the ring that shows its counter.</summary>
    public static readonly Shape Block, BlockTop, BlockRing;

    /// <summary>
    /// The fragments of a broken block: three of the upper half, then three of the lower one, each from left to right.
    /// </summary>
    public static readonly Shape[] BlockPieces;

    /// <summary>
    /// The parts of a blade: three teeth with the hub, and the other three teeth with the ring around the hole.
    /// </summary>
    public static readonly Shape BladeLight, BladeDark;

    /// <summary>
    /// The parts of a pipe from the left side to the lower one: the bend, the highlight along it, and both flanges.
    /// </summary>
    public static readonly Shape Pipe, PipeLight, PipeFlanges;

    /// <summary>The rings that light up around the flanges of a pipe while an arrow flies through it.</summary>
    public static readonly Shape PipeRings;

    const int Teeth = 6;

    static FeatureShapes()
    {
        var block = DesignToken.At("feature.block");
        float size = block["size"], radius = block["radius"], inset = block["ringInset"], width = block["ringWidth"];
        Block = Shape.Rectangle(size, size, radius);
        BlockTop = Block.Without(Box(-size, -size, size, 0));
        BlockRing = Frame(size - 2 * inset, radius - inset, width);

        BlockPieces = [.. BreakUp(BlockTop), .. BreakUp(Block.Without(BlockTop))];

        var blade = DesignToken.At("feature.blade");
        float outer = blade["radius"], hub = blade["hub"];
        var (hole, ring) = (Shape.Circle(0.065f), Shape.Circle(0.15f));
        BladeLight = TeethFrom(0).With(Shape.Circle(hub)).Without(ring);
        BladeDark = TeethFrom(1).Without(Shape.Circle(hub)).With(ring).Without(hole);

        var pipe = DesignToken.At("feature.pipe");
        float flangeThickness = pipe["flange"][0], flangeLength = pipe["flange"][1];
        Pipe = Bend(radius: 0.5f, pipe["width"]);
        PipeLight = Bend(radius: 0.605f, width: 0.13f);
        PipeFlanges = AtBothEnds(flangeThickness, flangeLength, corner: 0.045f);
        PipeRings = AtBothEnds(thickness: 0.07f, flangeLength + 0.04f, corner: 0.02f);

        Shape TeethFrom(int first)
        {
            var teeth = Tooth(first);
            for (var i = first + 2; i < Teeth; i += 2)
                teeth = teeth.With(Tooth(i));
            return teeth;
        }

        // Each tooth has a curved back and a straight cutting edge. It begins inside the hub, so that there is no gap.
        Shape Tooth(int index) => Shape.Drawn(pen =>
        {
            var turn = Matrix3x2.CreateRotation(MathF.Tau * index / Teeth);
            pen.MoveTo(At(-0.47f, hub * 0.9f));
            pen.QuadTo(At(-0.3f, outer * 0.88f), At(0.1f, outer));
            pen.LineTo(At(0.35f, hub * 0.9f));
            pen.Close();

            SKPoint At(float angle, float distance)
            {
                var (sine, cosine) = MathF.SinCos(angle);
                return Vector2.Transform(new Vector2(sine, cosine) * distance, turn);
            }
        });

        // Returns a box across each end of the pipe, centred on the flange there.
        Shape AtBothEnds(float thickness, float length, float corner)
        {
            var middle = flangeThickness / 2 - 0.5f;
            return Box(middle - thickness / 2, -length / 2, middle + thickness / 2, length / 2, corner)
                .With(Box(-length / 2, middle - thickness / 2, length / 2, middle + thickness / 2, corner));
        }
    }

    /// <summary>Splits half a block along two slanted lines into three pieces, from left to right.</summary>
    static IEnumerable<Shape> BreakUp(Shape half)
    {
        const float LeftCut = -0.1f, RightCut = 0.14f;
        const int ToLeft = -1, ToRight = 1;
        return
        [
            half.Without(Side(LeftCut, ToRight)),
            half.Without(Side(LeftCut, ToLeft)).Without(Side(RightCut, ToRight)),
            half.Without(Side(RightCut, ToLeft)),
        ];

        // Returns the area on one side of a slanted line.
        static Shape Side(float cut, int direction) =>
            Shape.Polygon([new(cut - 0.08f, -1), new(cut + 0.08f, 1), new(direction * 2, 1), new(direction * 2, -1)]);
    }

    /// <summary>Returns a quarter of a ring around the cell's lower left corner.</summary>
    static Shape Bend(float radius, float width) => Shape
        .Circle(radius + width / 2, new(-0.5f))
        .Without(Shape.Circle(radius - width / 2, new(-0.5f)))
        .Without(Box(-2, -2, -0.5f, 2))
        .Without(Box(-2, -2, 2, -0.5f));

    static Shape Frame(float size, float radius, float width) => Shape
        .Rectangle(size + width, size + width, radius + width / 2)
        .Without(Shape.Rectangle(size - width, size - width, radius - width / 2));

    static Shape Box(float left, float bottom, float right, float top, float corner = 0) =>
        Shape.Drawn(pen => pen.AddRoundRect(new(left, bottom, right, top), corner, corner));
}
