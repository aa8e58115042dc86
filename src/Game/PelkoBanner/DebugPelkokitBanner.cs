using Engine.Assets;
using Look;

namespace PelkoBanner;

/// <summary>A placeholder that developers can show in the place of the banner.</summary>
[Template("Banner/DebugPelkokitBanner.prefab")]
public sealed class DebugPelkokitBanner() : BannerOverlay(new Card { Radius = 0, Material = Surface.Inverted, Children = [new Text("Banner")] })
{
    private protected override bool ShouldShow(IBannerService service) => service.IsBannerVisible() && service.IsDebugBannerVisible;
}
