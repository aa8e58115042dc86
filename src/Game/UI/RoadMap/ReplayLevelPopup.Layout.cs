using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Look;
using UI.Components;
using UI.Popups;
using UI.Screens;

namespace UI.RoadMap;

partial class ReplayLevelPopup
{
    static readonly Vector2 OfferSize = new(392, PillButton.Medium.Y);

    readonly Button _closeButton;
    readonly GoldButton _goldButton;
    readonly HeartButton _heartButton;
    readonly AdRewardButton _adsButton;
    readonly BaseToggleViewElement[] _stars;
    readonly Text _textReplayLevel;

    public ReplayLevelPopup()
    {
        _stars = [new StarToggle(StarArch.SmallStar), new StarToggle(StarArch.LargeStar), new StarToggle(StarArch.SmallStar)];
        Add(new PopupWindow
        {
            Content = [new TitleRibbon { Key = "HomeScreen.Replay" }, _closeButton = new CloseButton()],
            Rows =
            [
                new StarArch(_stars),
                _textReplayLevel = new Title { Place = Place.TopBar(76) },
                new Sentence { Key = "RoadMap.Replay" },
                new HorizontalList
                {
                    Place = Place.TopBar(OfferSize.Y),
                    Align = Align.Centre,
                    Spacing = 24,
                    Children =
                    [
                        _goldButton = new() { Place = Place.Centre(OfferSize) },
                        _heartButton = new() { Place = Place.Centre(OfferSize) },
                        _adsButton = new(new ButtonText { Key = "Advertisement.Watch" }) { Place = Place.Centre(OfferSize) },
                    ],
                },
            ],
        }, new ResourcePanel { ShowCoins = true, ShowHearts = true });
    }
}
