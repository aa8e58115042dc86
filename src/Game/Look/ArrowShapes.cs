using System.Numerics;
using Engine.Drawing;

namespace Look;

/// <summary>The shapes that arrows are drawn from. A cell has the size 1, and the arrow points along the x axis.</summary>
public static class ArrowShapes
{
    static readonly DesignToken Cells = DesignToken.At("arrow.cells");

    public static readonly float ShaftWidth = Cells["shaft"], BendRadius = Cells["bendRadius"], DotRadius = Cells["dotRadius"];

    /// <summary>
    /// The width, in cells, and the opacity of the line along the shaft of a blocked arrow. The line has the colour of the
    /// ground.
    /// </summary>
    public static readonly float CoreWidth = Cells["blockedCore"]["width"], CoreOpacity = Cells["blockedCore"]["opacity"];

    /// <summary>The head of an arrow, around the middle of its cell.</summary>
    public static readonly Shape Head = Polygon("head");

    /// <summary>
    /// The tail of an arrow, around the middle of its cell: two feathers, each with a slit that is left out where cells are too
    /// small to show it.
    /// </summary>
    public static readonly Shape Tail = Feathers(Polygon("tail"));

    /// <summary>
    /// The pieces of an arrow that each fill a cell and join at the cells' edges. The bend joins the edges at x = 0.5 and y =
    /// -0.5.
    /// </summary>
    public static readonly Shape HeadPart = Head.With(Shaft(new(-0.5f, 0), default)), TailPart = Feathers(Polygon("tail").With(Shaft(default, new(0.5f, 0)))),
        BodyPart = Shaft(new(-0.5f, 0), new(0.5f, 0)), BendPart = Shaft([.. Bend()]);

    static Shape Shaft(params Vector2[] points) => Shape.Stroke(ShaftWidth, points);

    static IEnumerable<Vector2> Bend()
    {
        const int Steps = 16;
        yield return new(0.5f, 0);
        for (var i = 0; i <= Steps; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * i / Steps);
            yield return new Vector2(1 - sine, cosine - 1) * BendRadius;
        }
        yield return new(0, -0.5f);
    }

    static Shape Feathers(Shape whole)
    {
        var slit = Cells["slit"];
        Vector2 from = slit["from"], to = slit["to"], mirror = new(1, -1);
        return whole
            .Without(Shape.Stroke(slit["width"], from, to))
            .Without(Shape.Stroke(slit["width"], from * mirror, to * mirror))
            .OrPlainer(whole, slit["minCellPixels"]);
    }

    static Shape Polygon(string name) => Shape.Polygon(
        [.. Cells[name].Items.Select(static corner => (Vector2)corner)],
        [.. Cells[name + "Corner"].Items.Select(static length => (float)length)]);
}
