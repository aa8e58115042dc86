using Engine.Assets;
using Look;

namespace PelkoBanner;

/// <summary>What developers may see in the place of a banner.</summary>
[Template("Banner/DebugPelkokitBanner.prefab")]
public sealed class DebugPelkokitBanner() : BannerOverlay(new Card { Radius = 0, Material = Surface.Inverted, Children = [new Text("Banner")] })
{
    private protected override bool IsDueFor(IBannerService service) => service.IsBannerVisible() && service.IsDebugBannerVisible;
}
