using Engine.Interface;
using Look;

namespace UI.Components.Boosters;

partial class BoosterSubpanel
{
    const float Height = 284, Spacing = 58, CurtainHeight = 84, CurtainBelowEdge = 60;

    /// <summary>Where the buttons begin, and how much higher they do above a banner.</summary>
    const float ButtonsBottom = 68, RiseAboveBanner = 32;

    static readonly Motion SlideMotion = Motion.Of("panelSlide");

    readonly UiComponent _boosterPanel, _curtainsPanel, _boostersContainer;

    public BoosterSubpanel() => Add(_boosterPanel = new Area
    {
        Active = false,
        Children =
        [
            _curtainsPanel = new Curtain { Place = Place.BottomBar(CurtainHeight, Height - CurtainBelowEdge) },
            new BottomPanel(Height)
            {
                TakesRays = true,
                Children = [_boostersContainer = new Row { Place = Place.BottomBar(BoosterSlot.Size.Y, ButtonsBottom), Spacing = Spacing, With = [new BannerRoom(RiseAboveBanner)] }],
            },
        ],
    });
}
