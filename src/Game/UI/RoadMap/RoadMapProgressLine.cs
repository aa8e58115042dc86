using Engine.Assets;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// The line behind the levels, golden up to the newest one. It continues from the previous stage, or begins at the very first
/// level.
/// </summary>
[Template("RoadMap/RoadMapProgressLine.prefab")]
public sealed class RoadMapProgressLine : UiComponent
{
    /// <summary>
    /// How far the line extends above the uppermost level, because more levels follow. It fades over this length at both ends.
    /// </summary>
    const float Beyond = 100;

    readonly RectTransform _sliderRect;

    public RoadMapProgressLine()
    {
        // The road map scales its column down, which must not make the line thinner.
        const float Width = Rail.Width / RoadMapWidget.Scale;
        var done = new Rail { IsDone = true, Place = Place.Column(Width), SoftBottom = Beyond };
        _sliderRect = done.Rect;
        Add(new Rail { Place = Place.Column(Width, top: -Beyond), SoftTop = Beyond, SoftBottom = Beyond }, done);
    }

    /// <summary>Whether the line continues from a previous stage.</summary>
    public bool ComesFromBelow { get; private set; }

    /// <summary>Sets the distance from the upper end of the line down to its golden part.</summary>
    public void SetTopOffset(float offset) => _sliderRect.OffsetMax = _sliderRect.OffsetMax with { Y = -offset };

    protected override void OnCreated() => ComesFromBelow = ServiceLocator.RoadMapService.GetRoadMapLevelsRange().Start > 1;
}
