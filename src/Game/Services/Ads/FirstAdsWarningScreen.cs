using Engine.Assets;
using Kesh.Services.Ui;

namespace Services.Ads;

/// <summary>Announces advertisements. The player may go on to the first one, or have none at all.</summary>
[Template(Key)]
public sealed partial class FirstAdsWarningScreen : BaseScreen
{
    public const string Key = "Screens/FirstAdsWarning.prefab";

    public event Action? WatchAdsClicked;
    public event Action? CloseClicked;
    public event Action? GoToShopClicked;

    public override void Init()
    {
        _adsButton.Clicked += () => WatchAdsClicked?.Invoke();
        _shopButton.Clicked += () => GoToShopClicked?.Invoke();
        _closeButton.Clicked += () => CloseClicked?.Invoke();
    }
}
