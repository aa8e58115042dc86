using Driver;
using Engine;
using SkiaSharp;
using static Quillon.Vexilar.VexilarArrowUtilities.EarClipping;

namespace VexilarTests;

public class EarClippingTests
{
    /// <summary>
    /// The polygon is given as the x and y of each point, counterclockwise, and each triangle as three indices of points,
    /// clockwise.
    /// </summary>
    [Theory]
    [InlineData("0 0 1 0 0 1", "1 0 2")]
    [InlineData("0 0 1 0 1 1 0 1", "1 0 3 2 1 3")]
    public void APolygonIsTriangulatedCornerByCorner(string polygon, string expected)
    {
        var triangles = new List<int>();
        TriangulateFace(triangles, Parse(polygon));
        Assert.Equal(expected, string.Join(' ', triangles));
    }

    [Fact]
    public void AClockwisePolygonIsLoggedAsAnError()
    {
        using var game = new GameDriver();
        using var log = new LogRecorder(LogLevel.Error);
        var triangles = new List<int>();
        TriangulateFace(triangles, Parse("0 1 1 1 1 0 0 0"));
        Assert.Empty(triangles);
        Assert.Equal(["Error triangulating mesh. Aborted."], log.Lines);
    }

    [Fact]
    public void AHoleIsJoinedToTheOutlineOnItsRight()
    {
        var triangles = new List<int>();
        TriangulateFaceWithHoles(triangles, Parse("-2 -2 2 -2 2 2 -2 2"), [Parse("-1 -1 -1 1 1 1 1 -1")]);
        // The indices 0 to 3 belong to the outline, 4 to 7 to the hole.
        Assert.Equal("6 2 1 7 6 1 7 1 0 4 7 0 4 0 3 5 4 3 6 5 3 2 6 3", string.Join(' ', triangles));
    }

    /// <summary>Whole numbers often put several corners on one line or at the same height.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, 4)]
    [InlineData(true, 4)]
    public void AnyPolygonIsFilledExactly(bool onWholeNumbers, int maxHoles)
    {
        var polygons = new RandomPolygons(seed: 7, onWholeNumbers);
        for (var i = 0; i < 5_000; i++)
        {
            var (border, holes) = polygons.Next(maxHoles);
            var triangles = new List<int>();
            TriangulateFaceWithHoles(triangles, border, holes);

            List<ColoredVertex> points = [.. border, .. holes.SelectMany(hole => hole)];
            // A polygon has two triangles fewer than points. The cut that joins a hole to the border uses its two ends twice.
            Assert.True(triangles.Count == 3 * (points.Count + 2 * holes.Count - 2), $"Polygon {i} has gaps");
            var area = 0.0;
            foreach (var corners in triangles.Chunk(3))
            {
                // Triangles are clockwise, so their signed areas are negative.
                var own = -RandomPolygons.AreaOf([.. corners.Select(corner => points[corner])]);
                Assert.True(own >= -1e-3, $"Polygon {i} has a triangle that is turned over");
                area += own;
            }
            // Holes are clockwise too, so their areas are subtracted.
            var expected = RandomPolygons.AreaOf(border) + holes.Sum(RandomPolygons.AreaOf);
            Assert.True(Math.Abs(expected - area) < 1e-3 * expected, $"Polygon {i} has the area {expected}, its triangles {area}");
        }
    }

    static List<ColoredVertex> Parse(string polygon) =>
        [.. polygon.Split(' ').Select(float.Parse).Chunk(2).Select(point => new ColoredVertex(new(point[0], point[1], 0), SKColors.White))];
}
