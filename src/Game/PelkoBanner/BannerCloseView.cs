using Engine.Assets;
using Engine.Interface;
using Gameplay.Sequence.StartElement;
using Look;
using Services.Ads;

namespace PelkoBanner;

/// <summary>The two buttons on the banner: one closes it, the other one buys the removal of all advertisements.</summary>
[Template("Banner/BannerCloseView.prefab")]
public sealed class BannerCloseView : BannerOverlay
{
    const float Size = 64, FromEdge = 13;

    /// <summary>The button that closes the banner.</summary>
    readonly Button _button;

    public BannerCloseView() : this(
        new CloseButton { TakesEscape = false, Place = Place.Right(FromEdge, Size, Size) },
        new Button { Place = Place.Left(FromEdge, Size, Size), Children = [new Card(), new Icon("no-ads", 0.7f * Size)] })
    { }

    BannerCloseView(Button closeButton, Button noAdsButton) : base(new Area { Children = [closeButton, noAdsButton] })
    {
        _button = closeButton;
        OnCloseClick += BannerElement.PutAway;
        var purchase = new NoAdsPurchase();
        noAdsButton.Clicked += purchase.StartPurchase;
        Add(purchase);
    }

    public event Action? OnCloseClick;

    private protected override bool ShouldShow(IBannerService service) => service.Model.IsCloseButtonShown && service.IsBannerVisible();

    protected override void OnCreated() => _button.Clicked += () => OnCloseClick?.Invoke();

    private protected override void OnFitted(float height) =>
        Service!.Logger.Log($"Banner size: {height} Screen: ({Engine.Display.Width}:{Engine.Display.Height}) SafeArea: {Engine.Display.SafeArea}");
}
