using System.Numerics;
using Engine;
using Quillon.Vexilar;
using SkiaSharp;

namespace VexilarTests;

/// <summary>Configures random arrows, with sensible and with extreme values.</summary>
sealed class RandomArrows(int seed)
{
    /// <summary>The maximum width of all parts, and the maximum length of a tip.</summary>
    public const float Widest = 1, LongestTip = 2;

    static readonly Vector3[] Directions = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    readonly Random _random = new(seed);

    public void Change(VexilarArrow arrow)
    {
        arrow.arrowPath = Any<Func<ArrowPath>>(Corners, Corners, Corners, Circle, Curves, () => new PointToPointArrowPath { pointB = 3 * AnyPoint() })();
        (arrow.StartPercentage, arrow.EndPercentage) = Any((0, 1), (0, 1), (AnyFloat(0, 1), AnyFloat(0, 1)));
        (arrow.arrowTail, arrow.arrowHead) = (AnyTip(), AnyTip());
        arrow.displacement = AnyDisplacement();
        arrow.bodyRenderers = [.. Enumerable.Range(0, _random.Next(4)).Select(_ => new MultiBodyItem
        {
            bodyRenderer = Any<Func<BodyRenderer?>>(AnyBody, AnyBody, AnyRow, () => null)(),
            lengthMode = Any(LengthMode.Fixed, LengthMode.Percentage, LengthMode.Fill),
            length = AnyLength(),
            percentage = AnyFloat(0, 0.7f),
            displacement = AnyDisplacement(),
            colorDisplacement = AnyDisplacement(),
        })];
    }

    /// <summary>Returns a path of random points. Some lie on the previous point, and some segments lead straight back.</summary>
    PointListArrowPath Corners()
    {
        var path = new PointListArrowPath
        {
            upDirectionType = Any(Enum.GetValues<PointListArrowPath.UpDirectionMode>()),
            upReferencePoint = AnyPoint(),
            smoothCorners = Any(true, false),
            smoothRadius = AnyFloat(0, 0.6f),
            smoothSegments = _random.Next(0, 8),
        };
        var point = AnyPoint();
        for (var i = _random.Next(2, 8); i > 0; i--)
            path.path.Add(point += Any(Directions) * _random.Next(0, 3));
        return path;
    }

    CircleArrowPath Circle() => new()
    {
        radius = 2 * Vector3.UnitX, axis = Vector3.UnitY, startAngle = AnyFloat(-360, 360), endAngle = AnyFloat(-360, 360), levelOfDetail = _random.Next(0, 30),
    };

    BezierArrowPath Curves()
    {
        var path = new BezierArrowPath { upDirectionType = Any(Enum.GetValues<BezierArrowPath.UpDirectionMode>()) };
        for (var i = _random.Next(3); i > 0; i--)
            path.bezierSpline.AddCurve();
        foreach (var point in path.bezierSpline.points)
        {
            point.MovePoint(3 * AnyPoint());
            point.MoveOutTangentControlPoint(point.position + AnyPoint());
        }
        return path;
    }

    ArrowTip? AnyTip()
    {
        var size = new Vector3(AnyFloat(0, Widest), AnyFloat(0, Widest), Any(0, AnyFloat(0, LongestTip)));
        return _random.Next(4) switch
        {
            0 => new OutlineTip { size = size, outline = AnyOutline(), followPath = Any(true, false), endPointSize = new(AnyFloat(0, Widest)), colorMode = Any(Enum.GetValues<OutlineTipColorMode>()) },
            1 => new VerticalOutlineTip { size = size, outline = AnyOutline(), lengthScale = AnyFloat(0, Widest) },
            2 => new MeshTip { size = size, meshes = AnyOutline().frontFaceMeshes },
            _ => null,
        };
    }

    OutlineBodyRenderer AnyBody() => new()
    {
        outline = AnyOutline(),
        colorMode = Any(Enum.GetValues<OutlineBodyRendererColorMode>()),
        colors = AnyColors(),
        size = new(AnyFloat(0, Widest), AnyFloat(0, Widest)),
        roll = AnyFloat(-180, 180),
        curveFunction = [AnyCurve(), AnyCurve(), AnyCurve()],
        curveModes = [.. Enumerable.Range(0, 3).Select(_ => Any(Enum.GetValues<CurveFunctionMode>()))],
        lod = _random.Next(0, 12),
        smoothPath = Any(true, false),
        scaleCorners = Any(true, false),
        dashed = Any(true, false),
        emptyLength = AnyLength(),
        dashLength = AnyLength(),
    };

    ShapesBodyRenderer AnyRow() => new()
    {
        shapes = [.. Enumerable.Range(0, _random.Next(3)).Select(_ => new ShapesBodyRenderer.MeshShape
        {
            spaceBefore = AnyLength(), spaceAfter = AnyLength(), scale = new(AnyFloat(0, Widest)), meshes = AnyOutline().backFaceMeshes,
        })],
        colors = AnyColors(),
        remainingSpaceMode = Any(Enum.GetValues<RemainingSpaceMode>()),
    };

    Outline AnyOutline() => Any(Flat, Round);

    static readonly Outline Flat = new(), Round = RoundOutline.Make(8, maxMeshes: 2);

    List<PathColor> AnyColors() => [.. Enumerable.Range(0, _random.Next(4)).Select(_ => new PathColor
    {
        colorMode = Any(PathColorMode.Fixed, PathColorMode.Percentage), percentage = Any(0, AnyFloat(0, 1)), length = AnyLength(), startColor = SKColors.Red,
    })];

    Curve AnyCurve() => Any(
        Curve.Constant(Widest), Curve.Line(0, 0, 1, Widest), Curve.Polyline(new(0, 0), new(0.2f, Widest), new(0.2f, 0), new(AnyFloat(0.3f, 3), Widest)));

    Vector3 AnyPoint() => new(AnyFloat(-1, 1), AnyFloat(-1, 1), AnyFloat(-1, 1));
    float AnyLength() => Any(0, AnyFloat(0.05f, 2), 0.5f);
    float AnyDisplacement() => Any(0, AnyFloat(-5, 5), AnyFloat(-1e7f, 1e7f), 1, -1);
    float AnyFloat(float from, float to) => float.Lerp(from, to, _random.NextSingle());

    /// <summary>Returns one of the values. A value given several times is chosen more often.</summary>
    T Any<T>(params T[] values) => values[_random.Next(values.Length)];
}
