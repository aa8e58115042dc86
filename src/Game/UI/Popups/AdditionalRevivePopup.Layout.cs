using Engine.Interface;
using Kesh.Services;
using Look;
using UI.Components;

namespace UI.Popups;

partial class AdditionalRevivePopup
{
    const float PictureSize = 200;

    readonly Button _closeButton = new CloseButton();
    readonly LocaleComponent _titleText, _descriptionText = new(), _leftName = new();
    readonly GoldButton _goldButton = new();
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    readonly Label _leftValue = new Text(), _valueCounter = new Headline();
    readonly UiComponent _stepsView = new Icon("moves", PictureSize), _timeView = new Icon("clock", PictureSize);

    public AdditionalRevivePopup()
    {
        var ribbon = new TitleRibbon();
        _titleText = ribbon.Label.Object.Add(new LocaleComponent());
        Add(new PopupWindow
        {
            Content = [ribbon, _closeButton],
            Rows =
            [
                new Row { Place = Place.TopBar(PictureSize), Spacing = 32, Children = [_stepsView, _timeView, _valueCounter] },
                new Body { Place = Place.TopBar(50), With = [_descriptionText] },
                new Row { Place = Place.TopBar(50), Children = [new Text { Tone = Tone.Text2, With = [_leftName] }, _leftValue] },
                new ButtonPair(_goldButton, _adButton, PillButton.Medium.Y),
            ],
        });
    }
}
