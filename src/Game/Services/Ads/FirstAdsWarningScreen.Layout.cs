using Engine.Interface;
using Look;

namespace Services.Ads;

partial class FirstAdsWarningScreen
{
    readonly Button _adsButton = new(), _shopButton = new(), _closeButton = new CloseButton();

    public FirstAdsWarningScreen() => Add(_adsButton, _shopButton, _closeButton);
}
