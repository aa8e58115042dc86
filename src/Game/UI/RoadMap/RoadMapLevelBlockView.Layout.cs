using Engine;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace UI.RoadMap;

[Template("RoadMap/RoadMapLevelBlockView.prefab")]
partial class RoadMapLevelBlockView
{
    /// <summary>
    /// How far the marks extend beyond the edge of the block. It is less at the level to be won next, which has a ring.
    /// </summary>
    const float MarkBeyond = 23, MarkBeyondInRing = 4;

    const float ClockSize = 34;

    /// <summary>The usual position of the marks. At the lower edge are the stars, or the level below.</summary>
    static readonly Place OnUpperEdge = Place.Top(-MarkBeyond, 0, Tag.Height);

    readonly Button _button;
    readonly Transform _viewBlockObject, _frameObject;
    readonly BlockViewData _timerViewData, _hardViewData, _superHardViewData;
    readonly Image _levelImage;
    readonly Text _levelNumber;
    readonly UiComponent _starsContainer;
    readonly IReadOnlyList<UiComponent> _starView;
    readonly CanvasGroup _marks = new(), _starsGroup = new();
    readonly float _starsY;

    public RoadMapLevelBlockView()
    {
        Place = Place.Centre(RoadMapColumn.LevelHeight, RoadMapColumn.LevelHeight);
        // The block's scale cancels that of the column, which is shown smaller.
        var block = new LevelBlock
        {
            Place = Place.Centre(LevelBlockPicture.Side, LevelBlockPicture.Side),
            Transform = { LocalScale = new(1 / RoadMapWidget.Scale) },
            // Always active: the ring has the scale 0 unless the level is chosen.
            Ring = { Active = true, Transform = { LocalScale = default } },
        };
        Add(_button = block);
        (_viewBlockObject, _frameObject) = (block.Body.Transform, block.Ring.Transform);
        (_levelImage, _levelNumber) = (block.Body, block.Number);
        (_starsContainer, _starView) = (block.StarsPill, block.Stars);
        _starsY = _starsContainer.Rect.AnchoredPosition.Y;
        _starsContainer.Object.Add(_starsGroup);
        _timerViewData = new(Clock(), Clock());
        _hardViewData = Tags("RoadMap.Hard", ColorStyleType.Hard);
        _superHardViewData = Tags("RoadMap.SuperHard", ColorStyleType.SuperHard);
        foreach (var pair in (ReadOnlySpan<BlockViewData>)[_timerViewData, _hardViewData, _superHardViewData])
            _marks.Add(pair.ActiveBlockObject!, pair.InactiveBlockObject!);
        _levelImage.Add(_marks);
    }

    /// <summary>
    /// Creates the marks for a reached and for a locked level. On a reached level the mark's colours are reversed, because the
    /// block itself has the mark's colour.
    /// </summary>
    static BlockViewData Tags(string key, ColorStyleType style) =>
        new(new Tag { Key = key, ReversedStyle = style, Place = OnUpperEdge }, new Tag { Key = key, Style = style, Place = OnUpperEdge });

    static Pill Clock() => new() { Place = OnUpperEdge, Children = [new Icon("clock", ClockSize)] };

    /// <summary>Returns the position of the mark on a reached level.</summary>
    /// <param name="isWon">Whether the level is won, and therefore has stars at its lower edge.</param>
    static Place PlaceOfMark(bool isWon) => isWon ? OnUpperEdge : Place.Bottom(-MarkBeyondInRing, 0, Tag.Height);
}
