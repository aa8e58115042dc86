using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The body is drawn stretch by stretch, from point to point of the path. Where a piece ends within a stretch, the stretch is
/// divided.
/// </summary>
public sealed partial class VexilarArrow
{
    const float LeastItemLength = 0.0001f, LeastPercentage = 0.01f;

    readonly BodyRendererInputData _bodyChunkData = new();
    readonly BodyAndTipPathData _tipData = new() { noRender = true };
    int _bodyIndex;

    /// <summary>What is left of the piece that is being drawn.</summary>
    float _bodyChunkLength;

    TipInput _tail, _head;

    /// <summary>What the body looks like where a tip begins.</summary>
    /// <param name="IsOpen">The tip has to close itself.</param>
    readonly record struct TipInput(SKColor Color, float Roll, bool IsOpen);

    MultiBodyItem Item => bodyRenderers[_bodyIndex];

    /// <summary>Draws every piece that ends within the next stretch of the path, and shortens the stretch by it.</summary>
    public void GenerateMultiBodySwitch(ref float PathChunkLength)
    {
        var data = _bodyChunkData;
        var next = data.nextRotation;
        while (PathChunkLength > _bodyChunkLength + Utilities.errorRate)
        {
            data.endPosition = data.startPosition + Vector3.Transform(Vector3.UnitZ, data.rotation) * _bodyChunkLength;
            data.nextRotation = data.rotation;      // the bend comes later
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
            NeedMeshes(item.bodyRenderer?.MaxMeshIndex() ?? 0);
        FindLengths();
        FindFirstItem();
        BeginItem();

        var (tip, data) = (_tipData, _bodyChunkData);
        var (points, rotations) = (tip.calculatedPath, tip.calculatedRotations);
        data.lastRender = false;
        data.startPosition = tip.bodyStartPoint;
        data.lastRotation = tip.bodyStartRotation;
        data.rotation = rotations[tip.bodyStartIndex - 1];
        data.nextRotation = rotations[tip.bodyStartIndex];
        data.traveledPath = arrowTail?.size.Z ?? 0;
        data.bodyLength = tip.bodyLength;
        if (Item.bodyRenderer is { } first)
            _tail = new(first.GetCurrentColor(), first.GetCurrentRoll(), first.GenerateTailConnection(arrowRenderers, data, arrowTail));

        if (tip.bodyStartIndex <= tip.bodyEndIndex)
        {
            DrawStretch(points[tip.bodyStartIndex]);
            for (var i = tip.bodyStartIndex; i < tip.bodyEndIndex; i++)
            {
                (data.startPosition, data.rotation, data.nextRotation) = (points[i], rotations[i], rotations[i + 1]);
                data.traveledPath += DrawStretch(points[i + 1]);
            }
            (data.startPosition, data.rotation, data.lastRotation) = (points[tip.bodyEndIndex], rotations[tip.bodyEndIndex], data.nextRotation);
        }
        foreach (var renderer in arrowRenderers)
            (renderer.lastCachedVertex, renderer.lastCachedTriangle) = (renderer.arrowMesh.vertices.Count, renderer.arrowMesh.triangles.Count);

        data.nextRotation = tip.bodyEndRotation;
        data.lastRender = true;
        DrawStretch(tip.bodyEndPoint);
        if (Item.bodyRenderer is { } last)
        {
            var isOpen = last.GenerateHeadConnection(arrowRenderers, data, arrowHead);
            _head = new(last.GetCurrentColor(), last.GetCurrentRoll(), isOpen);
        }
    }

    /// <summary>Draws the body from where it has come to up to a point straight ahead; tells how much of the way was left for the last piece.</summary>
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

    /// <summary>A little longer than they should be: else another piece would begin on the body's last hair's breadth.</summary>
    void FindLengths()
    {
        var (rest, fillCount) = (_tipData.bodyLength, 0);
        foreach (var item in bodyRenderers)
        {
            if (item.lengthMode == LengthMode.Percentage)
                item.length = _tipData.bodyLength * (item.percentage < Utilities.errorRate ? LeastPercentage : item.percentage);
            if (item.lengthMode == LengthMode.Fill)
                fillCount++;
            else
                rest -= item.length;
        }
        foreach (var item in bodyRenderers)
        {
            if (item.lengthMode == LengthMode.Fill)
                item.length = bodyRenderers.Count == 1 ? rest + 3 * Utilities.errorRate : rest / fillCount + Utilities.errorRate;
            item.length = MathF.Max(item.length, LeastItemLength);
        }
    }

    /// <summary>Finds the piece with which the body begins when they are pushed, and what is left of it.</summary>
    void FindFirstItem()
    {
        var pattern = 0f;
        foreach (var item in bodyRenderers)
            pattern += item.length;
        var pushed = displacement % pattern;
        _bodyIndex = 0;
        while (pushed >= Item.length)
        {
            pushed -= Item.length;
            _bodyIndex = (_bodyIndex + 1) % bodyRenderers.Count;
        }
        while (pushed < 0)
        {
            _bodyIndex = (_bodyIndex + bodyRenderers.Count - 1) % bodyRenderers.Count;
            pushed = Item.length >= -pushed ? -pushed : pushed + Item.length;
        }
        _bodyChunkLength = Item.length - pushed;
    }
}
