using Engine.Assets;
using Engine.Interface;
using Look;
using PelkoKitWrapper.StandIn;

namespace UI.StandIn;

/// <summary>Stands where a banner would advertise something.</summary>
[Template(LocalBanner.ViewKey)]
public sealed class BannerStrip : UiComponent
{
    public BannerStrip() => Add(
        new Ground { Light = Theme.GroundDeep, Surface = Surface.Deep, TakesRays = true },
        new Caption { Key = "Advertisement.Banner", Place = Place.Fill(left: 40, right: 40) });
}
