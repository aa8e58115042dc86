using Engine.Assets;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>What the levels stand on, golden up to the newest one. It comes from the stage before, or begins at the first level of all.</summary>
[Template("RoadMap/RoadMapProgressLine.prefab")]
public sealed class RoadMapProgressLine : UiComponent
{
    /// <summary>How far the line goes on above the uppermost level, for there are more. There and at its beginning it fades.</summary>
    const float Beyond = 100;

    readonly RectTransform _sliderRect;

    public RoadMapProgressLine()
    {
        const float width = Rail.Width / RoadMapWidget.Scale;
        var done = new Rail { IsDone = true, Place = Place.Column(width), SoftBottom = Beyond };
        _sliderRect = done.Rect;
        Add(new Rail { Place = Place.Column(width, top: -Beyond), SoftTop = Beyond, SoftBottom = Beyond }, done);
    }

    /// <summary>There is a stage before this one.</summary>
    public bool ComesFromBelow { get; private set; }

    /// <summary>How far below the line's upper end the golden part begins.</summary>
    public void SetTopOffset(float offset) => _sliderRect.OffsetMax = _sliderRect.OffsetMax with { Y = -offset };

    protected override void OnCreated() => ComesFromBelow = ServiceLocator.RoadMapService.GetRoadMapLevelsRange().Start > 1;
}
