using Engine.Interface;
using Look;
using UI.Components;
using UI.Screens;

namespace UI.Popups;

partial class BuyHeartPopup
{
    const float PictureSize = 240;

    readonly Button _closeButton = new CloseButton();
    readonly GoldButton _goldButton = new();
    readonly AdRewardButton _adButton;
    readonly Label _adAmount = new ButtonText();
    readonly Image _picture = new Icon("heart", PictureSize);
    readonly Label _currentCountText = new Number { Color = ButtonColors.Of(ColorStyleType.Hard).Ink, Place = Place.Fill(bottom: 20) };
    readonly TimeLeftText _timeLeft;
    readonly UiComponent _timer, _fullText, _buttons;

    public BuyHeartPopup()
    {
        var timerText = new Text();
        _timeLeft = new(timerText, static time => $"{time:mm\\:ss}");
        Add(new PopupWindow
        {
            Content = [new TitleRibbon { Key = "Hearts.Title" }, _closeButton],
            Rows =
            [
                new Area { Place = Place.TopBar(PictureSize), Children = [_picture, _currentCountText] },
                _timer = new Row { Place = Place.TopBar(50), Children = [new Text { Key = "Hearts.Next", Tone = Tone.Text2 }, timerText] },
                _fullText = new Text { Key = "Hearts.Full", Place = Place.TopBar(50) },
                _buttons = new ButtonPair(_goldButton, _adButton = new(_adAmount, new ButtonIcon("heart")), PillButton.Medium.Y),
            ],
        }, new ResourcePanel { ShowCoins = true });
    }
}
