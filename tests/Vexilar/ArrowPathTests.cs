using System.Numerics;
using Driver;
using Engine.Drawing;
using Quillon.Vexilar;

namespace VexilarTests;

public class ArrowPathTests
{
    static readonly Vector3 X = Vector3.UnitX, Z = Vector3.UnitZ;

    [Fact]
    public void CornersAreRoundedAtMostToTheMiddleOfASegment()
    {
        var path = new PointListArrowPath { path = [Vector3.Zero, X, X + 0.4f * Z] };
        path.CalculatePath();
        Assert.Equal([X, Z, Z], Directions(path));
        Assert.Equal(1.4f, path.GetPathLength(), 1e-5f);

        path.smoothCorners = true;
        path.CalculatePath();
        // The curve takes up half of the shorter segment on each side. Its 9 points lie between the two ends of the path.
        Assert.Equal(11, path.GetCalculatedPath().Count);
        Near(0.8f * X, path.GetCalculatedPath()[1]);
        Near(X + 0.2f * Z, path.GetCalculatedPath()[9]);
    }

    [Fact]
    public void DuplicatePointsHaveTheDirectionOfTheirNeighbours()
    {
        var path = new PointListArrowPath { path = [Vector3.Zero, Vector3.Zero, X, X, X + Z] };
        path.CalculatePath();
        Assert.Equal([X, X, X, Z, Z], Directions(path));
    }

    [Fact]
    public void ACircleAndASplineAreSampledFromEndToEnd()
    {
        // By default, a circle has a radius of 1 and three segments, and each curve of a spline has ten.
        var circle = new CircleArrowPath();
        circle.CalculatePath();
        Assert.Equal(4, circle.GetCalculatedPath().Count);
        Near(circle.GetCalculatedPath()[0], circle.GetCalculatedPath()[^1]);
        Assert.Equal(3 * MathF.Sqrt(3), circle.GetPathLength(), 1e-5f);

        var curve = new BezierArrowPath();
        curve.bezierSpline.AddCurve();
        curve.CalculatePath();
        Assert.Equal(21, curve.GetCalculatedPath().Count);
        Assert.All(Directions(curve), direction => Near(X, direction));
        Near(2 * X, curve.GetCalculatedPath()[^1]);
    }

    [Fact]
    public void HandlesOfASplinePointFollowItsMode()
    {
        var spline = new BezierSpline();
        spline.SplitCurve(0);
        var point = spline.points[1];
        // The handles of a new point are one unit away from it.
        Assert.Equal((0.5f * X, -0.5f * X, 1.5f * X), (point.position, point.inTangent, point.outTangent));
        point.MovePoint(new(0.123456f, 0, 0));
        Assert.Equal(0.1235f, point.position.X);    // rounded to four decimals
        point.MovePoint(Vector3.Zero);
        point.outTangent = 0.5f * Z;
        spline.SetControlPointMode(1, BezierControlPointMode.Aligned);
        Near(-Z, point.inTangent);                  // turned, but as long as before
        Near(0.5f * Z, point.outTangent);
        point.MoveInTangentControlPoint(-2 * X);
        Near(0.5f * X, point.outTangent);
        spline.SetControlPointMode(1, BezierControlPointMode.Mirrored);
        Near(-0.5f * X, point.inTangent);
        spline.DeleteCurve(0);
        spline.DeleteCurve(0);                      // does nothing, as only one curve is left
        Assert.Equal(1, spline.CurveCount);
    }

    [Fact]
    public void APathIsRaisedAboveObstacles()
    {
        using var game = new GameDriver();
        var box = game.App.World.Add(new BoxCollider { Centre = new(1, 0, 0), Size = new(0.5f, 0.6f, 1) });
        box.Object.Layer = 3;
        var path = new PointToPointArrowPath { pointB = 2 * X, obstacleCheck = true, obstacleCheckLayer = 1 << 3, distanceFromObstacle = 0.2f };
        path.CalculatePath();
        // The path has a point every 0.2 units. The box reaches from 0.75 to 1.25 and is 0.3 high.
        Assert.Equal([0, 0, 0, 0, 0.5f, 0.5f, 0.5f, 0, 0, 0, 0], path.GetCalculatedPath().Select(static point => MathF.Round(point.Y, 4)));
    }

    /// <summary>
    /// The path has the length 4. The tips are given by their lengths, and a "~" marks one that bends with the path. Tips that
    /// leave no room for a body are scaled down to fit, but a bending tail that is longer than the path hides the arrow.
    /// </summary>
    [Theory]
    [InlineData("", "", 0, 1, "0 .. 4, length 4")]
    [InlineData("", "", 0.25f, 0.5f, "1 .. 2, length 1")]
    [InlineData("", "", 0.5f, 0.5f, "nothing")]
    [InlineData("1", "1", 0, 1, "1 .. 3, length 2")]
    [InlineData("~1", "~1.5", 0, 1, "1 .. 2.5, length 1.5")]
    [InlineData("4", "4", 0, 1, "tips of 0.5")]
    [InlineData("~3", "~3", 0, 1, "tips of 0.6667")]
    [InlineData("", "~5", 0, 1, "tips of 0.8")]
    [InlineData("~5", "", 0, 1, "nothing")]
    [InlineData("5", "", 0, 1, "tips of 0.8")]
    [InlineData("3", "0.5", 0, 0.5f, "tips of 0.5714")]
    public void TipsShortenTheBodysPartOfThePath(string tail, string head, float start, float end, string expected)
    {
        var path = new PointListArrowPath { path = [Vector3.Zero, 2 * X, 4 * X] };
        path.CalculatePath();
        var arrow = new VexilarArrow { StartPercentage = start, EndPercentage = end, arrowTail = Tip(tail), arrowHead = Tip(head) };
        var data = new BodyAndTipPathData();
        path.GetBodyAndTipData(arrow, data);
        var found = data switch
        {
            { noRender: true } => "nothing",
            { noBody: true } => $"tips of {data.sizeFactor:0.####}",
            _ => $"{data.bodyStartPoint.X:0.###} .. {data.bodyEndPoint.X:0.###}, length {data.bodyLength:0.###}",
        };
        Assert.Equal(expected, found);

        static ArrowTip? Tip(string text) => text == "" ? null
            : new OutlineTip { followPath = text[0] == '~', size = new(1, 1, float.Parse(text.TrimStart('~'))) };
    }

    static Vector3[] Directions(ArrowPath path) =>
        [.. path.GetCalculatedRotation().Select(static rotation => Vector3.Round(Vector3.Transform(Vector3.UnitZ, rotation) * 1000) / 1000)];

    static void Near(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 1e-4f, $"{found} instead of {expected}");
}
