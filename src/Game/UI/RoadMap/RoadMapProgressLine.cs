using Engine.Assets;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// What the levels stand on, golden up to the newest one. It begins at the gate through which the player has come to this stage,
/// or at the first level of all.
/// </summary>
[Template("RoadMap/RoadMapProgressLine.prefab")]
public sealed class RoadMapProgressLine : UiComponent
{
    /// <summary>How far the line goes on above the uppermost level, for there are more.</summary>
    const float Beyond = 100;

    /// <summary>Between the halves of the open gate.</summary>
    const float GateGap = 110;

    readonly RectTransform _sliderRect;
    readonly Gate _passedGate;
    readonly CanvasGroup _gateSight = new();

    public RoadMapProgressLine()
    {
        const float width = Rail.Width / RoadMapWidget.Scale;
        var done = new Rail { IsDone = true, Place = Place.Column(width) };
        _sliderRect = done.Rect;
        _passedGate = new()
        {
            Place = Place.Bottom((1 / RoadMapWidget.Scale - 1) * Gate.Size.Y / 2, Gate.Size.X + GateGap, Gate.Size.Y),
            Transform = { LocalScale = new(1 / RoadMapWidget.Scale) },
            FillAmount = 1,
            With = [_gateSight],
        };
        _passedGate.Counter.Active = false;
        Add(new Rail { Place = Place.Column(width, top: -Beyond), SoftTop = Beyond }, done, _passedGate);
    }

    /// <summary>How far below the middle of the lowest level it begins.</summary>
    public float Begin => _passedGate.Active ? RoadMapService.SizeFirstElement : 0;

    /// <summary>How far below the line's beginning the golden part begins.</summary>
    public void SetTopOffset(float offset) => _sliderRect.OffsetMax = _sliderRect.OffsetMax with { Y = -offset };

    /// <param name="opacity">Less than 1 while the gate still stands before the levels that lie behind it.</param>
    public void ShowGate(float opacity) => _gateSight.Alpha = opacity;

    protected override void OnCreated() => _passedGate.Active = ServiceLocator.RoadMapService.GetRoadMapLevelsRange().Start > 1;
}
