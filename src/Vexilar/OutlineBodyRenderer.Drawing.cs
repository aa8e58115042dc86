using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The part of the renderer that extrudes the outline. It adds a ring of vertices at both ends of each stretch, and between them
/// wherever a curve has a key, a colour ends, or <see cref="lod"/> asks for one.
/// </summary>
public sealed partial class OutlineBodyRenderer
{
    const float RightAngle = 90;

    /// <summary>The length of a colour that has none.</summary>
    const float DefaultColorLength = 0.1f;

    /// <summary>The scale of a ring at a right angle of the path, and at sharper angles.</summary>
    const float CornerScale = 1.414f, SharpCornerScale = 1.41f;

    /// <summary>
    /// The additional distance from the start of a stretch to its first detail ring, if the body has colours but no curves. Colours
    /// need fewer of these rings.
    /// </summary>
    const float ColorDetailDelay = 1;

    readonly OutlineSweep _sweep = new();
    readonly ColorCourse _colorCourse = new();
    readonly CurveCourse _width = new(), _height = new(), _roll = new();

    /// <summary>
    /// The distance between two detail rings. They divide a body with curves into at least <see cref="lod"/> parts. A body that only
    /// has colours along it has fewer of them. Other bodies have none, so the distance is infinite.
    /// </summary>
    float _detailDistance;

    /// <summary>The distance to the next detail ring.</summary>
    float _toDetailRing;

    SKColor _outlineColor;

    /// <summary>Whether the current place lies in a dash; always true for a body without dashes.</summary>
    bool _isDashing;

    /// <summary>Whether the next dash must begin with the faces that close its start.</summary>
    bool _isDashStartDue;

    /// <summary>The length that is left of the current dash or gap.</summary>
    float _lengthLeft;

    /// <summary>Whether the current piece or dash already has a ring, which the next stretch can share.</summary>
    bool _hasRing;

    /// <summary>The scale of the ring where the next stretch begins.</summary>
    Vector2 _lastTurnScale;

    Quaternion _lastTurnRotation;

    bool HasColorsAlong => colorMode is OutlineBodyRendererColorMode.ColorAlongBody or OutlineBodyRendererColorMode.ColorAlongBodyGradient && colors.Count > 0;

    bool HasCurves => _width.IsCurved || _height.IsCurved || _roll.IsCurved;

    float ToNextRing
    {
        get
        {
            var toCurveKey = MathF.Min(_width.ToNext, MathF.Min(_height.ToNext, _roll.ToNext));
            var toNextColor = HasColorsAlong ? _colorCourse.ToNext : float.PositiveInfinity;
            return MathF.Min(_toDetailRing, MathF.Min(toCurveKey, toNextColor));
        }
    }

    Vector2 Size => new(_width.Value, _height.Value);

    Quaternion Roll => _roll.Value == 0 ? Quaternion.Identity : Maths.FromEuler(new(0, 0, _roll.Value));

    Vector3 LastRingSize => new(_lastTurnScale * Size, 1);

    public override void InitializeOutline(List<ArrowRenderer> arrowRenderers, float bodyDisplacement, float colorDisplacement, float bodyLength)
    {
        _sweep.Begin(arrowRenderers, outline, colorMode switch
        {
            OutlineBodyRendererColorMode.ColorPerEdge => OutlineColoring.PerEdge,
            OutlineBodyRendererColorMode.ColorPerPoint => OutlineColoring.PerPoint,
            _ => OutlineColoring.Whole,
        });
        _hasRing = false;
        _outlineColor = outline.color;
        if (HasColorsAlong)
            BeginColors(colorDisplacement, bodyLength);
        _width.Begin(curveModes[0], curveFunction[0], size.X, bodyLength);
        _height.Begin(curveModes[1], curveFunction[1], size.Y, bodyLength);
        _roll.Begin(curveModes[2], curveFunction[2], roll, bodyLength);
        // Without curves, the body begins without detail rings.
        _toDetailRing = HasCurves ? bodyLength / lod : float.PositiveInfinity;
        BeginDashes(bodyDisplacement);
    }

    public override void GenerateBody(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, float generateLength)
    {
        _detailDistance = HasCurves || HasColorsAlong ? bodyChunkData.bodyLength / lod : float.PositiveInfinity;
        var (rotation, next) = (bodyChunkData.rotation, bodyChunkData.nextRotation);
        var endRotation = bodyChunkData.lastRender ? next : Maths.HalfWay(rotation, next);
        var endScale = GetTurnScale(rotation, next);
        if (dashed)
            GenerateDashes(arrowRenderers, bodyChunkData, generateLength, endRotation, endScale);
        else
            AddExtrudedOutline(bodyChunkData, bodyChunkData.startPosition, bodyChunkData.endPosition, endRotation, endScale);
        (_lastTurnRotation, _lastTurnScale) = (endRotation, endScale);
    }

    public override void GenerateBodyBreak(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, bool front)
    {
        if (front)
        {
            AddFaces(arrowRenderers, bodyChunkData.endPosition, outline.frontFaceMeshes);
            return;
        }
        _lastTurnRotation = bodyChunkData.rotation;
        _lastTurnScale = GetTurnScale(bodyChunkData.lastRotation, bodyChunkData.rotation);
        AddFaces(arrowRenderers, bodyChunkData.startPosition, outline.backFaceMeshes);
    }

    public override bool GenerateTailConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip)
    {
        var (last, rotation) = (bodyChunkData.lastRotation, bodyChunkData.rotation);
        (_lastTurnRotation, _lastTurnScale) = (Maths.HalfWay(last, rotation), GetTurnScale(last, rotation));
        return Connect(arrowRenderers, bodyChunkData.startPosition, arrowTip, tailMeshConnector, outline.backFaceMeshes);
    }

    public override bool GenerateHeadConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip) =>
        Connect(arrowRenderers, bodyChunkData.endPosition, arrowTip, headMeshConnector, outline.frontFaceMeshes);

    public override float GetCurrentRoll() => _roll.Value;

    public override SKColor GetCurrentColor() => HasColorsAlong ? _colorCourse.Color : _outlineColor;

    /// <summary>
    /// Computes the lengths of the colours. They are slightly too long, as rounding could otherwise begin another colour at the
    /// very end of the body.
    /// </summary>
    void BeginColors(float displacement, float bodyLength)
    {
        foreach (var color in colors)
        {
            if (color.colorMode == PathColorMode.Percentage)
                color.length = color.percentage * bodyLength < Utilities.errorRate ? 0 : color.percentage * bodyLength + 3 * Utilities.errorRate;
            else if (color.length < Utilities.errorRate)
                color.length = DefaultColorLength;
        }
        _colorCourse.Begin(colors, displacement);
    }

    /// <summary>Returns the scale of the ring at a bend that keeps the width of the body.</summary>
    Vector2 GetTurnScale(Quaternion lastRotation, Quaternion nextRotation)
    {
        return scaleCorners ? new(ScaleAlong(Vector3.UnitX), ScaleAlong(Vector3.UnitY)) : Vector2.One;

        float ScaleAlong(Vector3 axis)
        {
            var angle = Maths.Angle(Vector3.Transform(axis, lastRotation), Vector3.Transform(axis, nextRotation));
            return angle > RightAngle ? SharpCornerScale : float.Lerp(1, CornerScale, angle / RightAngle);
        }
    }

    /// <summary>Extrudes the outline in a straight line from the last ring.</summary>
    void AddExtrudedOutline(BodyRendererInputData data, Vector3 from, Vector3 to, Quaternion endRotation, Vector2 endScale)
    {
        var sharesLastRing = smoothPath && _hasRing;
        // Orients the normals of this stretch. On a smooth path, they follow the bend ahead.
        var ringRotation = sharesLastRing ? endRotation : data.rotation;
        if (!sharesLastRing)
            AddRing(from, _lastTurnRotation, ringRotation, _lastTurnScale, data.traveledPath);
        var left = Vector3.Distance(from, to);
        var (direction, endTravelled) = (Maths.Normalize(to - from), data.traveledPath + left);
        while (ToNextRing < left)
        {
            left -= ToNextRing;
            Move(ToNextRing);
            AddRingBetween();
            _sweep.Join();
            if (HasColorsAlong && _colorCourse.ToNext <= 0)
            {
                // A second ring in the next colour, at the same place, keeps the two colours from blending.
                _colorCourse.BeginNext();
                AddRingBetween();
            }
        }
        Move(left);
        _toDetailRing = HasCurves ? _detailDistance : _detailDistance + ColorDetailDelay;
        AddRing(to, endRotation, ringRotation, endScale, endTravelled);
        _sweep.Join();
        _hasRing = true;

        void AddRingBetween() => AddRing(to - direction * left, ringRotation, ringRotation, Vector2.One, endTravelled - left);
    }

    /// <summary>Advances along the body without drawing.</summary>
    void Move(float distance)
    {
        if (HasColorsAlong)
            _colorCourse.Move(distance);
        _width.Move(distance);
        _height.Move(distance);
        _roll.Move(distance);
        _toDetailRing = _detailDistance;
    }

    void AddRing(Vector3 position, Quaternion rotation, Quaternion normalRotation, Vector2 scale, float travelled)
    {
        var turn = Roll;
        _sweep.AddRing(position, rotation * turn, normalRotation * turn, scale * Size, travelled, GetCurrentColor());
        _outlineColor = _sweep.LastColor;
    }

    void AddFaces(List<ArrowRenderer> arrowRenderers, Vector3 position, List<MeshItem> faces) =>
        faces.AddTo(arrowRenderers, GetCurrentColor(), position, _lastTurnRotation * Roll, LastRingSize);

    /// <summary>
    /// Connects the last ring to the tip, or closes the body if there is no tip. Returns true for a tip next to a gap, which draws
    /// its own closing face.
    /// </summary>
    bool Connect(List<ArrowRenderer> arrowRenderers, Vector3 position, ArrowTip? tip, List<BodyTipMeshItem> connectors, List<MeshItem> faces)
    {
        if (!_isDashing)
            return tip != null;
        if (tip is null)
            AddFaces(arrowRenderers, position, faces);
        else
            foreach (var connector in connectors)
                connector.AddToMeshInnerOuter(
                    arrowRenderers[connector.meshIndex].arrowMesh, GetCurrentColor(), connector.innerVertices,
                    position, _lastTurnRotation * Roll, LastRingSize, tip.size with { Z = 1 });
        return false;
    }
}
