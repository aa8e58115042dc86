using Engine.Interface;
using Engine.Text;
using Gameplay.Level;
using UI.Popups;

namespace UI.Components.LoseLevel;

partial class LoseLevelStarsScreen
{
    const float WindowHeight = 902, ViewTop = 397, ViewHeight = 392;

    /// <summary>The groups with the ways to get new stars, and with what the player loses by giving up instead.</summary>
    readonly CanvasGroup _reviveView = new(), _acceptView = new() { Alpha = 0, BlocksRays = false };
    readonly ReviveWay _goldWay, _adWay;

    public LoseLevelStarsScreen()
    {
        var place = Place.TopBar(ViewHeight, ViewTop, Sides);
        _goldWay = new ReviveWay(LoseConditionType.Stars, _goldButton) { Place = Place.TopBar(ReviveWay.Height) };
        _adWay = new ReviveWay(LoseConditionType.Stars, _adButton) { Place = Place.TopBar(ReviveWay.Height) };
        AddWindow(WindowHeight,
            new VerticalList { Place = place, Align = Align.Centre, Spacing = 24, With = [_reviveView], Children = [_goldWay, _adWay] },
            new Area { Place = place, With = [_acceptView], Children = [new LoseProgressContent()] });
    }
}
