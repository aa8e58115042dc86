using Engine.Interface;
using Look;
using UI.Components;
using UI.Screens;

namespace UI.Popups;

partial class AdditionalRevivePopup
{
    const float PictureSize = 200;

    readonly Button _closeButton = new CloseButton();
    readonly TitleRibbon _title = new();
    readonly Text _descriptionText = new Body { Place = Place.TopBar(50) };
    readonly GoldButton _goldButton = new();
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    readonly Label _valueCounter = new Headline();

    /// <summary>The name and the number of the moves, seconds or stars that the player still has.</summary>
    readonly Text _leftName = new() { Tone = Tone.Text2 }, _leftValue = new();

    readonly UiComponent _stepsView = new Image { Picture = new ArrowPicture(Birds.Kingfisher, new(0, 0), new(1, 0)), Place = Place.Centre(240, 120) }, _timeView = new Icon("clock", PictureSize);

    public AdditionalRevivePopup()
    {
        Add(new PopupWindow
        {
            Content = [_title, _closeButton],
            Rows =
            [
                new Row { Place = Place.TopBar(PictureSize), Spacing = 32, Children = [_stepsView, _timeView, _valueCounter] },
                _descriptionText,
                new Row { Place = Place.TopBar(50), Children = [_leftName, _leftValue] },
                new ButtonPair(_goldButton, _adButton, PillButton.Medium.Y),
            ],
        }, new ResourcePanel { ShowCoins = true });
    }
}
