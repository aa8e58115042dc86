using Engine.Assets;
using Engine.Interface;
using Gameplay.Sequence.StartElement;
using Look;

namespace PelkoBanner;

/// <summary>Puts the banner away when the player doesn't want it.</summary>
[Template("Banner/BannerCloseView.prefab")]
public sealed class BannerCloseView : BannerOverlay
{
    const float Size = 64, FromEdge = 13;

    readonly Button _button;

    public BannerCloseView() : this(new CloseButton { TakesEscape = false, Place = Place.Right(FromEdge, Size, Size) }) { }

    BannerCloseView(Button button) : base(new Area { Children = [button] })
    {
        _button = button;
        OnCloseClick += BannerElement.PutAway;
    }

    public event Action? OnCloseClick;

    private protected override bool IsDueFor(IBannerService service) => service.Model.IsCloseButtonShown && service.IsBannerVisible();

    protected override void OnCreated() => _button.Clicked += () => OnCloseClick?.Invoke();

    private protected override void OnFitted(float height) =>
        Service!.Logger.Log($"Banner size: {height} Screen: ({Engine.Display.Width}:{Engine.Display.Height}) SafeArea: {Engine.Display.SafeArea}");
}
