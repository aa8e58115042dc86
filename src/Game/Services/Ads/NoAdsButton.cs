using DataStorage;
using Engine.Interface;
using Look;
using UI;

namespace Services.Ads;

/// <summary>Leads to the offer without advertisements, for those who have some.</summary>
public sealed class NoAdsButton : Button
{
    const float UpdateSeconds = 1, Size = 150;

    /// <summary>Nearly up to the edge of the window, as some languages need long words for it.</summary>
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
