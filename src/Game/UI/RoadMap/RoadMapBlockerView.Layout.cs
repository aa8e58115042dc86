using Engine;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace UI.RoadMap;

[Template("RoadMap/RoadMapBlockerView.prefab")]
partial class RoadMapBlockerView
{
    /// <summary>
    /// The position of the gate from the middle between two levels, with y down. It is slightly higher, which leaves room for the mark
    /// below the upper level and for the ring around the lower one.
    /// </summary>
    const float GateY = -12;

    readonly Button _button;
    readonly Gate _gate;
    readonly UiComponent _progressBackObject, _completedBackObject;
    readonly Text _priceText;
    readonly Transform _star;
    readonly CanvasGroup _counterCanvasGroup, _fadeGroup = new(), _edgeGroup = new();

    public RoadMapBlockerView()
    {
        // As wide as a level, which is a square. Without a height, the gate fits between two levels and doesn't move them apart.
        Place = Place.Centre(RoadMapColumn.LevelHeight, 0);
        Object.Add(_edgeGroup);
        // The gate's scale cancels that of the column, which is shown smaller.
        Add(_button = new Button
        {
            Place = Place.Centre(Gate.Size, y: GateY / RoadMapWidget.Scale),
            Transform = { LocalScale = new(1 / RoadMapWidget.Scale) },
            With = [_fadeGroup],
            Children = [_gate = new Gate { Place = Place.Centre(Gate.Size) }],
        });
        (_progressBackObject, _completedBackObject) = (_gate.Closed, _gate.Opened);
        _priceText = _gate.Price;
        _star = _gate.Star.Transform;
        _counterCanvasGroup = _gate.Counter;
    }
}
