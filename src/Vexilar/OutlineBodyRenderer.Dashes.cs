using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

public sealed partial class OutlineBodyRenderer
{
    /// <summary>
    /// Determines whether the body begins in a dash or in a gap, and how much of it is left. A displacement of 3 lets a dash begin 3
    /// units after the start of the body. One of -3 lets a gap begin 3 units before it.
    /// </summary>
    void BeginDashes(float displacement)
    {
        (_isDashing, _isDashStartDue) = (true, true);
        if (!dashed)
            return;
        // The first dash that starts on the body, and the gap before it.
        var dashStart = Utilities.Wrap(emptyLength + dashLength, displacement < 0 ? displacement + emptyLength : displacement);
        var gapStart = dashStart - emptyLength;
        // If the gap starts on the body too, the body begins with the rest of an earlier dash.
        _isDashing = gapStart > 0;
        _lengthLeft = _isDashing ? gapStart : dashStart;
    }

    /// <summary>Draws the dashes of a straight stretch, and skips its gaps. The last dash or gap continues in the next stretch.</summary>
    void GenerateDashes(List<ArrowRenderer> arrowRenderers, BodyRendererInputData data, float length, Quaternion endRotation, Vector2 endScale)
    {
        var direction = Maths.Normalize(data.endPosition - data.startPosition);
        var position = data.startPosition;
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
                Move(_lengthLeft);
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
            Move(length);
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
