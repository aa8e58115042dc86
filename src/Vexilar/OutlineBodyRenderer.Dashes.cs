using System.Numerics;
using Engine;

namespace Quillon.Vexilar;

public sealed partial class OutlineBodyRenderer
{
    /// <summary>Begins the pattern of dashes and gaps, with a dash if the displacement is 0. A body without gaps is one endless dash.</summary>
    void BeginDashes(float displacement)
    {
        (_isDashing, _isDashDue) = (true, true);
        if (!dashed)
            return;
        var pushed = displacement % (emptyLength + dashLength);
        _isDashing = MathF.Abs(pushed) > emptyLength;
        _dashChunk = (pushed, _isDashing) switch
        {
            ( < 0, true) => dashLength + emptyLength + pushed,
            ( < 0, false) => emptyLength + pushed,
            (_, true) => pushed - emptyLength,
            _ => pushed,
        };
    }

    void GenerateDashes(List<ArrowRenderer> arrowRenderers, BodyRendererInputData data, float length, Quaternion endRotation, Vector2 endScale)
    {
        var (way, at) = (Maths.Normalize(data.endPosition - data.startPosition), data.startPosition);
        while (length > _dashChunk)
        {
            var next = at + way * _dashChunk;
            if (_isDashing)
            {
                BeginDashIfDue(arrowRenderers, data, at);
                AddExtrudedOutline(data, at, next, data.rotation, Vector2.One);
                (_lastTurnRotation, _lastTurnScale) = (data.rotation, Vector2.One);
                AddFaces(arrowRenderers, next, outline.frontFaceMeshes);
            }
            else
                Move(_dashChunk, data);
            length -= _dashChunk;
            at = next;
            _dashChunk = _isDashing ? emptyLength : dashLength;
            (_isDashing, _isDashDue, _firstBlockRendered) = (!_isDashing, true, false);
        }
        if (_isDashing)
        {
            BeginDashIfDue(arrowRenderers, data, at);
            AddExtrudedOutline(data, at, data.endPosition, endRotation, endScale);
        }
        else
            Move(length, data);
        _dashChunk -= length;
    }

    void BeginDashIfDue(List<ArrowRenderer> arrowRenderers, BodyRendererInputData data, Vector3 at)
    {
        if (!_isDashDue)
            return;
        _isDashDue = false;
        (_lastTurnRotation, _lastTurnScale) = (data.rotation, Vector2.One);
        AddFaces(arrowRenderers, at, outline.backFaceMeshes);
    }
}
