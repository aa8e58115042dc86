using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace Services.Ads;

partial class FirstAdsWarningScreen
{
    const float ButtonHeight = 156, ButtonSpacing = 24;

    readonly Button _adsButton, _shopButton, _closeButton = new CloseButton();

    public FirstAdsWarningScreen()
    {
        var button = Place.Top(0, PillButton.Large.X, ButtonHeight);
        _adsButton = new PillButton { Key = "FirstAds.Watch", Icon = "play-video", Style = ColorStyleType.Blue, Place = button };
        _shopButton = new PillButton { Key = "FirstAds.Shop", Style = ColorStyleType.Green, Place = button };
        Add(new PopupWindow
        {
            HasLake = true,
            Content = [new TitleRibbon { Key = "FirstAds.Title" }, _closeButton],
            Rows =
            [
                new LakeCinema(),
                new Sentence { Key = "FirstAds.Description" },
                new VerticalList { Place = Place.TopBar(0), Spacing = ButtonSpacing, With = [new ContentFitter()], Children = [_adsButton, _shopButton] },
            ],
        });
    }
}
