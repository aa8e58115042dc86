using Engine;
using Engine.Assets;
using Engine.Interface;
using Look;
using UI.Components;

namespace UI.RoadMap;

[Template("RoadMap/RoadMapLevelBlockView.prefab")]
partial class RoadMapLevelBlockView
{
    /// <summary>How far the marks stand over the edge of the block.</summary>
    const float MarkBeyond = 23;

    const float ClockSize = 34;

    readonly Button _button;
    readonly Transform _viewBlockObject, _frameObject;
    readonly BlockViewData _timerViewData, _hardViewData, _superHardViewData;
    readonly Image _levelImage;
    readonly Text _levelNumber;
    readonly UiComponent _starsContainer;
    readonly IReadOnlyList<UiComponent> _starView;

    public RoadMapLevelBlockView()
    {
        Place = Place.Centre(RoadMapColumn.LevelHeight, RoadMapColumn.LevelHeight);
        var block = new LevelBlock
        {
            Place = Place.Centre(LevelBlockPicture.Side, LevelBlockPicture.Side),
            Transform = { LocalScale = new(1 / RoadMapWidget.Scale) },
            Ring = { Active = true },
        };
        Add(_button = block);
        (_viewBlockObject, _frameObject) = (block.Body.Transform, block.Ring.Transform);
        (_levelImage, _levelNumber) = (block.Body, block.Number);
        (_starsContainer, _starView) = (block.StarsPill, block.Stars);
        _timerViewData = new(Above(new Pill { Children = [new Icon("clock", ClockSize)] }), Below(new Pill { Children = [new Icon("clock", ClockSize)] }));
        _hardViewData = Tags("RoadMap.Hard", ColorStyleType.Hard);
        _superHardViewData = Tags("RoadMap.SuperHard", ColorStyleType.SuperHard);
        foreach (var pair in (ReadOnlySpan<BlockViewData>)[_timerViewData, _hardViewData, _superHardViewData])
            _levelImage.Add(pair.ActiveBlockObject!, pair.InactiveBlockObject!);
    }

    /// <summary>A block that the player has come to has the colour itself.</summary>
    static BlockViewData Tags(string key, ColorStyleType style) =>
        new(Above(new Tag { Key = key, ReversedStyle = style }), Below(new Tag { Key = key, Style = style }));

    /// <summary>Where stars will stand below.</summary>
    static UiComponent Above(UiComponent mark)
    {
        mark.Place = Place.Top(-MarkBeyond, 0, Tag.Height);
        return mark;
    }

    static UiComponent Below(UiComponent mark)
    {
        mark.Place = Place.Bottom(-MarkBeyond, 0, Tag.Height);
        return mark;
    }
}
