using Engine.Interface;
using Look;
using UI.Popups;

namespace UI.Components.LoseLevel;

partial class LoseLevelStarsScreen
{
    const float WindowHeight = 902, ViewTop = 397, ViewHeight = 392;

    readonly Label _goldCountStarsText = new Title(), _adsCountStarsText = new Title();
    readonly CanvasGroup _reviveView = new(), _acceptView = new() { Alpha = 0, BlocksRays = false };
    readonly UiComponent _goldWay, _adWay;

    public LoseLevelStarsScreen()
    {
        var place = Place.TopBar(ViewHeight, ViewTop, Sides);
        _goldWay = new ReviveWay(_goldCountStarsText, "Lose.Stars.Unit", _goldButton) { Place = Place.TopBar(ReviveWay.Height) };
        _adWay = new ReviveWay(_adsCountStarsText, "Lose.Stars.Unit", _adButton) { Place = Place.TopBar(ReviveWay.Height) };
        AddWindow(WindowHeight,
            new VerticalList { Place = place, Spacing = 24, With = [_reviveView], Children = [_goldWay, _adWay] },
            new Area { Place = place, With = [_acceptView], Children = [new LoseProgressContent()] });
    }
}
