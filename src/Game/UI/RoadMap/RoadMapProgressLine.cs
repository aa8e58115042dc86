using Engine.Assets;
using Engine.Interface;
using Look;

namespace UI.RoadMap;

/// <summary>What the levels stand on, golden up to the newest one.</summary>
[Template("RoadMap/RoadMapProgressLine.prefab")]
public sealed class RoadMapProgressLine : UiComponent
{
    /// <summary>How far the line goes on above the uppermost level, for there are more.</summary>
    const float Beyond = 100;

    readonly RectTransform _sliderRect;

    public RoadMapProgressLine()
    {
        const float width = Rail.Width / RoadMapWidget.Scale;
        var done = new Rail { IsDone = true, Place = Place.Column(width) };
        _sliderRect = done.Rect;
        Add(new Rail { Place = Place.Column(width, top: -Beyond), SoftTop = Beyond }, done);
    }

    /// <summary>How far below the line's beginning the golden part begins.</summary>
    public void SetTopOffset(float offset) => _sliderRect.OffsetMax = _sliderRect.OffsetMax with { Y = -offset };
}
