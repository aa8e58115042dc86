using System.Numerics;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The part of an arrow that draws its body, stretch by stretch between the points of the path. A stretch in which a piece of
/// the body ends is divided there.
/// </summary>
public sealed partial class VexilarArrow
{
    const float DefaultItemLength = 0.1f, MinItemLength = 0.0001f, MinPercentage = 0.01f;

    readonly BodyRendererInputData _bodyChunkData = new();
    readonly BodyAndTipPathData _tipData = new() { noRender = true };

    /// <summary>The index of the piece that is being drawn.</summary>
    int _bodyIndex;

    /// <summary>The remaining length of the piece that is being drawn.</summary>
    float _bodyChunkLength;

    TipInput _tail, _head;

    /// <summary>The body's look where a tip begins.</summary>
    /// <param name="Roll">The body's rotation about the path, in degrees.</param>
    /// <param name="NeedsBackFace">Whether the tip has to draw the face that closes it towards the body.</param>
    readonly record struct TipInput(SKColor Color, float Roll, bool NeedsBackFace);

    MultiBodyItem Item => bodyRenderers[_bodyIndex];

    /// <summary>Draws all pieces that end within the next stretch of the path, and subtracts their lengths from it.</summary>
    public void GenerateMultiBodySwitch(ref float PathChunkLength)
    {
        var data = _bodyChunkData;
        var next = data.nextRotation;
        while (PathChunkLength > _bodyChunkLength + Utilities.errorRate)
        {
            data.endPosition = data.startPosition + Vector3.Transform(Vector3.UnitZ, data.rotation) * _bodyChunkLength;
            // The piece ends before the bend at the end of the stretch.
            data.nextRotation = data.rotation;
            Item.bodyRenderer?.GenerateBody(arrowRenderers, data, _bodyChunkLength);
            Item.bodyRenderer?.GenerateBodyBreak(arrowRenderers, data, front: true);
            data.traveledPath += _bodyChunkLength;
            PathChunkLength -= _bodyChunkLength;

            _bodyIndex = (_bodyIndex + 1) % bodyRenderers.Count;
            _bodyChunkLength = data.bodyLength = Item.length;
            (data.startPosition, data.lastRotation) = (data.endPosition, data.rotation);
            BeginItem();
            Item.bodyRenderer?.GenerateBodyBreak(arrowRenderers, data, front: false);
        }
        data.nextRotation = next;
    }

    void DrawBody()
    {
        foreach (var item in bodyRenderers)
            EnsureMeshes(item.bodyRenderer?.MaxMeshIndex() ?? 0);
        FindLengths();
        FindFirstItem();
        BeginItem();
        JoinTail();
        if (_tipData.bodyStartIndex <= _tipData.bodyEndIndex)
            DrawToLastPoint();
        // All that is added from here on belongs to the arrow's end. Callers can find it by these counts.
        foreach (var renderer in arrowRenderers)
        {
            renderer.lastCachedVertex = renderer.arrowMesh.vertices.Count;
            renderer.lastCachedTriangle = renderer.arrowMesh.triangles.Count;
        }
        (_bodyChunkData.nextRotation, _bodyChunkData.lastRender) = (_tipData.bodyEndRotation, true);
        DrawStretch(_tipData.bodyEndPoint);
        JoinHead();
    }

    /// <summary>Moves to the body's start and connects it to the tail.</summary>
    void JoinTail()
    {
        var (tip, data) = (_tipData, _bodyChunkData);
        data.lastRender = false;
        data.startPosition = tip.bodyStartPoint;
        data.lastRotation = tip.bodyStartRotation;
        data.rotation = tip.calculatedRotations[tip.bodyStartIndex - 1];
        data.nextRotation = tip.calculatedRotations[tip.bodyStartIndex];
        data.traveledPath = arrowTail?.size.Z ?? 0;
        data.bodyLength = tip.bodyLength;
        if (Item.bodyRenderer is { } renderer)
            _tail = new(renderer.GetCurrentColor(), renderer.GetCurrentRoll(), renderer.GenerateTailConnection(arrowRenderers, data, arrowTail));
    }

    /// <summary>Draws the body up to the last point of the path that lies on it.</summary>
    void DrawToLastPoint()
    {
        var data = _bodyChunkData;
        var (first, last) = (_tipData.bodyStartIndex, _tipData.bodyEndIndex);
        var (points, rotations) = (_tipData.calculatedPath, _tipData.calculatedRotations);
        // Not added to traveledPath, so that textures begin anew at the first point of the path on the body.
        DrawStretch(points[first]);
        BeginNextStretch();
        for (var i = first + 1; i <= last; i++)
        {
            data.nextRotation = rotations[i];
            data.traveledPath += DrawStretch(points[i]);
            BeginNextStretch();
        }

        void BeginNextStretch()
        {
            data.startPosition = data.endPosition;
            data.lastRotation = data.rotation;
            data.rotation = data.nextRotation;
        }
    }

    void JoinHead()
    {
        if (Item.bodyRenderer is not { } renderer)
            return;
        var needsBackFace = renderer.GenerateHeadConnection(arrowRenderers, _bodyChunkData, arrowHead);
        _head = new(renderer.GetCurrentColor(), renderer.GetCurrentRoll(), needsBackFace);
    }

    /// <summary>Draws the body up to a point straight ahead. Returns the length that was left for the last piece.</summary>
    float DrawStretch(Vector3 end)
    {
        var data = _bodyChunkData;
        var length = Vector3.Distance(data.startPosition, end);
        GenerateMultiBodySwitch(ref length);
        data.endPosition = end;
        length = Vector3.Distance(data.startPosition, end);
        if (Item.bodyRenderer is { } renderer)
        {
            renderer.GenerateBody(arrowRenderers, data, length);
            _head = _head with { Color = renderer.GetCurrentColor() };
        }
        _bodyChunkLength -= length;
        return length;
    }

    void BeginItem() => Item.bodyRenderer?.InitializeOutline(arrowRenderers, Item.displacement, Item.colorDisplacement, _bodyChunkLength);

    /// <summary>
    /// Computes the lengths of the pieces. They are slightly too long, as rounding could otherwise begin another piece at the very
    /// end of the body.
    /// </summary>
    void FindLengths()
    {
        var (remaining, fillCount) = (_tipData.bodyLength, 0);
        foreach (var item in bodyRenderers)
        {
            if (item.lengthMode == LengthMode.Percentage)
                item.length = _tipData.bodyLength * (item.percentage < Utilities.errorRate ? MinPercentage : item.percentage);
            if (item.lengthMode == LengthMode.Fill)
                fillCount++;
            else
                remaining -= item.length;
        }
        foreach (var item in bodyRenderers)
        {
            if (item.lengthMode == LengthMode.Fill)
                item.length = bodyRenderers.Count == 1 ? remaining + 3 * Utilities.errorRate : remaining / fillCount + Utilities.errorRate;
            item.length = MathF.Max(item.length, MinItemLength);
        }
    }

    /// <summary>
    /// Finds the piece at the body's start for the current <see cref="displacement"/>, and its remaining length. A displacement
    /// of -0.3 cuts 0.3 off the last piece, as 0.3 does with the first one.
    /// </summary>
    void FindFirstItem()
    {
        var patternLength = 0f;
        foreach (var item in bodyRenderers)
            patternLength += item.length;
        var cutLength = MathF.Abs(displacement % patternLength);
        // Below zero, pieces are skipped backwards from the last one. As they repeat, a step back is the same as "last" steps ahead.
        var last = bodyRenderers.Count - 1;
        var step = displacement < 0 ? last : 1;
        _bodyIndex = displacement < 0 ? last : 0;
        while (cutLength >= Item.length)
        {
            cutLength -= Item.length;
            _bodyIndex = (_bodyIndex + step) % bodyRenderers.Count;
        }
        _bodyChunkLength = Item.length - cutLength;
    }
}
