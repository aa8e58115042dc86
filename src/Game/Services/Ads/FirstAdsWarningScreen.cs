using Engine.Assets;
using Kesh.Services;
using Kesh.Services.Ui;

namespace Services.Ads;

/// <summary>Announces advertisements. The player can watch the first one, or open the store to remove all of them.</summary>
[Template(Key)]
public sealed partial class FirstAdsWarningScreen : BaseScreen
{
    public const string Key = "Screens/FirstAdsWarning.prefab";

    readonly string _headerLocal = "FirstAds.Title";

    public event Action? WatchAdsClicked;
    public event Action? CloseClicked;
    public event Action? GoToShopClicked;

    public override void Init()
    {
        SetHeader();
        GlobalService.Localization.LocaleChanged += SetHeader;
        _adsButton.Clicked += () => WatchAdsClicked?.Invoke();
        _shopButton.Clicked += () => GoToShopClicked?.Invoke();
        _closeButton.Clicked += () => CloseClicked?.Invoke();
    }

    public override void DeInit()
    {
        GlobalService.Localization.LocaleChanged -= SetHeader;
        base.DeInit();
    }

    /// <summary>
    /// Splits the title into its first word and the rest, so that the layout can give them different looks. In a language without
    /// spaces, all of it is the first word.
    /// </summary>
    void SetHeader()
    {
        if (GlobalService.Localization.GetLocalizedString(_headerLocal).Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var first, .. var others])
            (_headerFirst.Text, _headerSecond.Text) = (first, $" {string.Join(' ', others)}");
    }
}
