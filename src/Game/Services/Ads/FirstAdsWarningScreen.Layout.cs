using Engine.Interface;
using Look;
using UI.Popups;

namespace Services.Ads;

partial class FirstAdsWarningScreen
{
    const float ButtonHeight = 156, ButtonSpacing = 24, TitleFromEnd = 90;

    /// <summary>The first word of the title and the rest of it, as separate texts that could differ in style.</summary>
    readonly Text _headerFirst = new Heading(), _headerSecond = new Heading();

    readonly Button _adsButton, _shopButton, _closeButton = new CloseButton();

    public FirstAdsWarningScreen()
    {
        var button = Place.Top(0, PillButton.Large.X, ButtonHeight);
        _adsButton = new PillButton { Key = "FirstAds.Watch", Icon = "play-video", Style = ColorStyleType.Blue, Place = button };
        _shopButton = new PillButton { Key = "FirstAds.Shop", Style = ColorStyleType.Green, Place = button };
        Add(new PopupWindow
        {
            HasLakeBehind = true,
            Content = [new TitleRibbon { Children = [new Row { Spacing = 0, Sides = TitleFromEnd, Children = [_headerFirst, _headerSecond] }] }, _closeButton],
            Rows =
            [
                new PictureRow(new LakeCinema()),
                new Sentence { Key = "FirstAds.Description" },
                new VerticalList { Place = Place.TopBar(0), Spacing = ButtonSpacing, With = [new ContentFitter()], Children = [_adsButton, _shopButton] },
            ],
        });
    }
}
