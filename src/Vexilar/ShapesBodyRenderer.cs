using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// Whether the colours of a <see cref="ShapesBodyRenderer"/> were set as a list or made from a gradient. Both are drawn the same
/// way.
/// </summary>
public enum ShapesBodyRendererColorMode { ColorAlongBody, ColorAlongBodyGradient }

/// <summary>What happens to a shape at an end of the body that has less room than it needs.</summary>
public enum RemainingSpaceMode { Scale, Hide, Render }

/// <summary>Draws a body as a repeating row of shapes.</summary>
public sealed class ShapesBodyRenderer : BodyRenderer
{
    /// <summary>The space on each side of a shape that has none.</summary>
    const float DefaultSpace = 0.1f;

    readonly ColorCourse _colorCourse = new();

    /// <summary>The index of the next shape.</summary>
    int _shapeIndex;

    /// <summary>The distance to the next shape.</summary>
    float _toNextShape;

    float _traveledBodyLength;

    public List<MeshShape> shapes { get; set; } = [];
    public ShapesBodyRendererColorMode colorMode { get; set; } = ShapesBodyRendererColorMode.ColorAlongBodyGradient;

    /// <summary>The repeating colours from tail to head.</summary>
    public List<PathColor> colors { get; set; } = [new()];

    /// <summary>A gradient along the body. It is drawn once <see cref="BodyRenderer.SetColorsToGradient"/> has converted it to <see cref="colors"/>.</summary>
    public Gradient colorsGradient { get; set; } = Gradient.Of(Color.White, Color.White);

    public RemainingSpaceMode remainingSpaceMode { get; set; }

    /// <summary>A shape with its place in the row.</summary>
    public sealed class MeshShape
    {
        public float spaceBefore { get; set => field = MathF.Max(value, 0); } = 0.5f;
        public float spaceAfter { get; set => field = MathF.Max(value, 0); } = 0.5f;

        /// <summary>The offset from the shape's place on the path.</summary>
        public Vector3 offset { get; set; }

        /// <summary>The shape's rotation, in degrees.</summary>
        public Vector3 rotation { get; set; }

        public Vector3 scale { get; set; } = Vector3.One;
        public List<MeshItem> meshes { get; set; } = [];

        internal float Space => spaceBefore + spaceAfter;
    }

    public override void InitializeOutline(List<ArrowRenderer> arrowRenderers, float bodyDisplacement, float colorDisplacement, float bodyLength)
    {
        _traveledBodyLength = 0;
        foreach (var color in colors)
            if (color.colorMode == PathColorMode.Percentage)
                color.length = color.percentage * bodyLength;
        _colorCourse.Begin(colors, colorDisplacement);
        BeginPattern(bodyDisplacement);
    }

    public override void GenerateBody(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, float generateLength)
    {
        var position = bodyChunkData.startPosition;
        var direction = Maths.Normalize(bodyChunkData.endPosition - bodyChunkData.startPosition);
        while (generateLength > _toNextShape)
        {
            var step = _toNextShape;
            generateLength -= step;
            position += direction * step;
            Move(step);
            var shape = shapes[_shapeIndex];
            // The last step counts twice, so the first shape may lie partly outside the body: 0.25 behind the start, it has enough
            // space even if it needs 0.5. Later shapes always have enough.
            var spaceBefore = _traveledBodyLength + step;
            var spaceAfter = bodyChunkData.bodyLength - _traveledBodyLength;
            var scale = ScaleOf(shape, spaceBefore, spaceAfter);
            if (scale > 0)
                AddShape(shape, arrowRenderers, position, bodyChunkData.rotation, scale);
            _shapeIndex = (_shapeIndex + 1) % shapes.Count;
            _toNextShape = shape.spaceAfter + shapes[_shapeIndex].spaceBefore;
        }
        _toNextShape -= generateLength;
        Move(generateLength);
    }

    public override void GenerateBodyBreak(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, bool front) { }

    public override bool GenerateTailConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip) => true;
    public override bool GenerateHeadConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip) => true;

    public override float GetCurrentRoll() => 0;
    public override SKColor GetCurrentColor() => colors.Count == 0 ? SKColors.White : _colorCourse.Color;

    public override int MaxMeshIndex()
    {
        var highest = 0;
        foreach (var shape in shapes)
            highest = Math.Max(highest, shape.meshes.MaxMeshIndex());
        return highest;
    }

    /// <summary>Gives space to the shapes that have none: they would be drawn endlessly at the same place.</summary>
    protected override void OnCreated()
    {
        foreach (var shape in shapes)
            if (shape.Space == 0)
                shape.spaceBefore = shape.spaceAfter = DefaultSpace;
    }

    /// <summary>Finds the first shape on the body and the distance to it.</summary>
    void BeginPattern(float displacement)
    {
        (_shapeIndex, _toNextShape) = (0, float.PositiveInfinity);
        var patternLength = 0f;
        foreach (var shape in shapes)
            patternLength += shape.Space;
        if (patternLength < Utilities.errorRate)
            return;
        var lengthBeforeBody = Utilities.Wrap(patternLength, -displacement);
        _toNextShape = shapes[0].spaceBefore - lengthBeforeBody;
        while (_toNextShape < 0)
        {
            _toNextShape += shapes[_shapeIndex].spaceAfter;
            _shapeIndex = (_shapeIndex + 1) % shapes.Count;
            _toNextShape += shapes[_shapeIndex].spaceBefore;
        }
    }

    void Move(float distance)
    {
        _traveledBodyLength += distance;
        if (colors.Count > 0)
            _colorCourse.Move(distance);
    }

    /// <summary>Returns the scale of a shape that has this much space before and after it; 0 if it isn't drawn.</summary>
    float ScaleOf(MeshShape shape, float before, float after)
    {
        var hasEnough = shape.spaceBefore <= before && shape.spaceAfter <= after;
        if (hasEnough || remainingSpaceMode == RemainingSpaceMode.Render)
            return 1;
        return remainingSpaceMode == RemainingSpaceMode.Hide ? 0 : MathF.Min(Share(before, shape.spaceBefore), Share(after, shape.spaceAfter));

        static float Share(float available, float space) => space == 0 ? 1 : Math.Clamp(available / space, 0, 1);
    }

    void AddShape(MeshShape shape, List<ArrowRenderer> arrowRenderers, Vector3 position, Quaternion rotation, float scale) =>
        shape.meshes.AddTo(
            arrowRenderers, GetCurrentColor(), position + Vector3.Transform(shape.offset, rotation), rotation * Maths.FromEuler(shape.rotation), shape.scale * scale);
}
