using System.Numerics;
using Driver;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;

namespace GameTests;

public sealed class LineRendererArrowPathTests : IDisposable
{
    /// <summary>A visible length that is longer than each of the lines.</summary>
    const float Whole = 99;

    readonly GameDriver _game = new();
    readonly LineRenderer _line = new();
    readonly LineRendererArrowPath _path;

    public LineRendererArrowPathTests()
    {
        _path = _line.Object.Add(new LineRendererArrowPath());
        _game.App.World.Add(_line.Object);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("0,0 1,0 2,0", 0, Whole, "0,0 1,0 2,0")]
    [InlineData("0,0 1,0 0,0", 0, Whole, "0,0 1,0 0,0")]
    [InlineData("0,0 3,0", 1, Whole, "1,0 4,0")]
    [InlineData("0,0 3,0", 5, Whole, "5,0 8,0")]
    [InlineData("0,0 3,0", -0.4, Whole, "-0.4,0 2.6,0")]
    [InlineData("0,0 1,0 3,0", 0.5, 2, "0.5,0 1,0 2.5,0")]
    [InlineData("0,0 1,0 3,0", 0.5, 0.500001, "0.5,0 1,0")]     // the rest behind the second point is too short to see
    [InlineData("0,0 3,0", 1, 0, "")]
    [InlineData("2,1", 0, Whole, "2,1")]
    [InlineData("", 0, Whole, "")]
    public void ALineMovesAlongItsPathAndKeepsItsLength(string path, float distance, float visibleLength, string shown)
    {
        _path.Initialize(Read(path));
        _path.UpdateArrowDistance(distance);
        _path.SetVisibleLength(visibleLength);
        AssertNear(Read(shown), _line.Points.ToArray());
    }

    [Fact]
    public void ABendIsAQuarterOfACircle()
    {
        _path.Initialize(Read("0,0 1,0 1,1"));
        var points = _line.Points.ToArray();
        Assert.Equal(11, points.Length);        // both ends, and a bend of 8 segments
        foreach (var point in points[1..^1])
            Assert.Equal(0.5f, Vector3.Distance(new(0.5f, 0, 0.5f), point), 5);
        AssertNear(Read("0.5,0 1,0.5"), [points[1], points[^2]]);

        // Two bends share the straight part between them.
        _path.Initialize(Read("0,0 2,0 2,1 0,1"));
        AssertNear(Read("0,0 1.5,0"), _line.Points[..2].ToArray());
        Assert.Equal(2 * 1.5f + MathF.PI / 2, _path.TotalLength, 0.01f);
    }

    /// <summary>Moves an arrow towards a blade at the end of its path. The arrow is cut off one cell before the blade.</summary>
    [Theory]
    [InlineData(1.9, "1.9,0 4.9,0")]    // the head hasn't reached the cut
    [InlineData(3, "3,0 5,0")]
    [InlineData(5, "")]                 // the tail has reached it
    public void ABladeShortensAnArrowUntilNothingIsLeft(float distance, string left)
    {
        const float ArrowLength = 3, Blade = 6, Cut = Blade - 1, FromHeadToCut = Cut - ArrowLength;
        _path.Initialize([Vector3.Zero, new(Blade, 0, 0)]);
        _path.SetVisibleLength(ArrowLength);
        _path.UpdateArrowDistance(distance);
        var isAnyLeft = _path.UpdateVisibility(FromHeadToCut);
        Assert.Equal(left.Length > 0, isAnyLeft);
        if (isAnyLeft)
            AssertNear(Read(left), _line.Points.ToArray());
    }

    static List<Vector3> Read(string points) =>
        [.. points.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static point => point.Split(',')).Select(static p => new Vector3(float.Parse(p[0]), 0, float.Parse(p[1])))];

    static void AssertNear(IReadOnlyList<Vector3> expected, IReadOnlyList<Vector3> found) =>
        Assert.True(expected.Count == found.Count && expected.Zip(found).All(pair => Vector3.Distance(pair.First, pair.Second) < 1e-4f), $"{string.Join(' ', found)} instead of {string.Join(' ', expected)}");
}
