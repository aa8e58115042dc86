using Engine.Assets;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// What the levels stand on, golden up to the newest one. It comes through the gate that led the player to this stage, or begins
/// at the first level of all.
/// </summary>
[Template("RoadMap/RoadMapProgressLine.prefab")]
public sealed class RoadMapProgressLine : UiComponent
{
    /// <summary>How far the line goes on above the uppermost level, for there are more. There and at its beginning it fades.</summary>
    const float Beyond = 100;

    /// <summary>Between the halves of the open gate.</summary>
    const float GateGap = 110;

    readonly RectTransform _sliderRect;
    readonly Gate _passedGate;
    readonly CanvasGroup _gateSight = new();

    public RoadMapProgressLine()
    {
        const float width = Rail.Width / RoadMapWidget.Scale;
        var done = new Rail { IsDone = true, Place = Place.Column(width), SoftBottom = Beyond };
        _sliderRect = done.Rect;
        _passedGate = new()
        {
            Transform = { LocalScale = new(1 / RoadMapWidget.Scale) },
            FillAmount = 1,
            With = [_gateSight],
        };
        _passedGate.Counter.Active = false;
        Add(new Rail { Place = Place.Column(width, top: -Beyond), SoftTop = Beyond, SoftBottom = Beyond }, done, _passedGate);
    }

    public bool HasGate => _passedGate.Active;

    /// <summary>How far below the line's beginning the golden part begins.</summary>
    public void SetTopOffset(float offset) => _sliderRect.OffsetMax = _sliderRect.OffsetMax with { Y = -offset };

    /// <param name="height">How far above the line's lower end.</param>
    /// <param name="opacity">Less than 1 while the gate still stands before the levels that lie behind it.</param>
    public void ShowGate(float height, float opacity)
    {
        _passedGate.Place = Place.Bottom(height + (1 / RoadMapWidget.Scale - 1) * Gate.Size.Y / 2, Gate.Size.X + GateGap, Gate.Size.Y);
        _gateSight.Alpha = opacity;
    }

    protected override void OnCreated() => _passedGate.Active = ServiceLocator.RoadMapService.GetRoadMapLevelsRange().Start > 1;
}
