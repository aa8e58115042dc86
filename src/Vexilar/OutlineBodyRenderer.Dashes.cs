using System.Numerics;
using Engine;

namespace Quillon.Vexilar;

public sealed partial class OutlineBodyRenderer
{
    /// <summary>
    /// Begins the pattern of dashes and gaps. If the displacement isn't negative, a dash begins that far along the body. A negative
    /// one cuts its length off a pattern that begins with a gap. A body without gaps is one dash, whose length is never read.
    /// </summary>
    void BeginDashes(float displacement)
    {
        (_isDashing, _isDashStartDue) = (true, true);
        if (!dashed)
            return;
        var offset = displacement % (emptyLength + dashLength);
        _isDashing = MathF.Abs(offset) > emptyLength;
        _lengthLeft = (offset, _isDashing) switch
        {
            // The gap and a part of the dash behind it are cut off, or only a part of the gap.
            ( < 0, true) => dashLength + emptyLength + offset,
            ( < 0, false) => emptyLength + offset,
            // The end of a dash and a whole gap come before the first whole dash, or only the end of a gap.
            (_, true) => offset - emptyLength,
            _ => offset,
        };
    }

    /// <summary>Draws the dashes of a straight stretch, and skips its gaps. The last dash or gap continues in the next stretch.</summary>
    void GenerateDashes(List<ArrowRenderer> arrowRenderers, BodyRendererInputData data, float length, Quaternion endRotation, Vector2 endScale)
    {
        var (direction, position) = (Maths.Normalize(data.endPosition - data.startPosition), data.startPosition);
        while (length > _lengthLeft)
        {
            var next = position + direction * _lengthLeft;
            if (_isDashing)
            {
                CloseDashStartIfDue(arrowRenderers, data, position);
                AddExtrudedOutline(data, position, next, data.rotation, Vector2.One);
                (_lastTurnRotation, _lastTurnScale) = (data.rotation, Vector2.One);
                AddFaces(arrowRenderers, next, outline.frontFaceMeshes);
            }
            else
                Move(_lengthLeft, data);
            length -= _lengthLeft;
            position = next;
            _lengthLeft = _isDashing ? emptyLength : dashLength;
            (_isDashing, _isDashStartDue, _hasRing) = (!_isDashing, true, false);
        }
        if (_isDashing)
        {
            CloseDashStartIfDue(arrowRenderers, data, position);
            AddExtrudedOutline(data, position, data.endPosition, endRotation, endScale);
        }
        else
            Move(length, data);
        _lengthLeft -= length;
    }

    /// <summary>Closes the start of a dash that hasn't been drawn yet.</summary>
    void CloseDashStartIfDue(List<ArrowRenderer> arrowRenderers, BodyRendererInputData data, Vector3 position)
    {
        if (!_isDashStartDue)
            return;
        _isDashStartDue = false;
        (_lastTurnRotation, _lastTurnScale) = (data.rotation, Vector2.One);
        AddFaces(arrowRenderers, position, outline.backFaceMeshes);
    }
}
