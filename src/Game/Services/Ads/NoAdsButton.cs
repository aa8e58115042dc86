using DataStorage;
using Engine.Interface;
using Look;
using UI;

namespace Services.Ads;

/// <summary>Opens the offer to remove advertisements. It is hidden while there is no such offer.</summary>
public sealed class NoAdsButton : Button
{
    const float UpdateSeconds = 1, Size = 150;

    /// <summary>The caption reaches nearly to the edge of the window, because it is long in some languages.</summary>
    const float CaptionWidth = 210;

    public NoAdsButton()
    {
        Add(new Card { Place = Place.Top(0, Size, Size), Radius = DesignToken.At("radius.slot"), Children = [new Icon("no-ads", 100)] },
            new Caption { Key = "Settings.NoAds", Place = Place.Top(Size + 14, CaptionWidth, 40) });
        Clicked += static () => ServiceLocator.UI.Show(ScreenNames.NoAdsOffer);
    }

    static bool ShouldShow => !ServiceLocator.PelkoKit.IsPremium() && Data.Configs.NoAdsOfferConfig is { ShowNoAdsInGame: true } config
        && config.IsDueAt(Data.Meta.CurrentLevel.Value);

    protected override void OnCreated()
    {
        ServiceLocator.Timer.Interval.AddListener(UpdateState, UpdateSeconds);
        UpdateState();
    }

    protected override void OnDestroyed() => ServiceLocator.Timer.Interval.RemoveListener(UpdateState);

    void UpdateState() => Active = ShouldShow;
}
