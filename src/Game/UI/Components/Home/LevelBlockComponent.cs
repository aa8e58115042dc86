using Engine.Interface;
using Look;

namespace UI.Components.Home;

/// <summary>
/// A level in the column of <see cref="LevelsRoadMapComponent"/>. It is coloured if it is the next one to be played. The game
/// doesn't use it yet.
/// </summary>
public sealed class LevelBlockComponent : UiComponent
{
    readonly Text[] _levelLabels = [new Title { Place = Place.Fill() }, new Title { Place = Place.Fill() }];
    readonly UiComponent _activeView, _inactiveView;

    public LevelBlockComponent(ColorStyleType style = ColorStyleType.Normal)
    {
        Place = Place.Centre(LevelBlockPicture.Side, LevelBlockPicture.Side);
        _activeView = Block(LevelBlockPicture.Of(style), _levelLabels[0]);
        _inactiveView = Block(LevelBlockPicture.Locked, _levelLabels[1]);
        Add(_activeView, _inactiveView);
    }

    public void SetLabel(string label)
    {
        foreach (var text in _levelLabels)
            text.Text = label;
    }

    public void Setup(string label, bool active)
    {
        SetLabel(label);
        (_activeView.Active, _inactiveView.Active) = (active, !active);
    }

    static Image Block(LevelBlockPicture picture, Text number)
    {
        number.Ink = picture.Surface.Text;
        return new() { Picture = picture, Place = Place.Fill(), Children = [number] };
    }
}
