using Engine.Interface;
using Look;
using UI.Popups;

namespace UI.Components.LoseLevel;

partial class LoseLevelScreenBase
{
    /// <summary>From the sides of the window to what lies in it.</summary>
    private protected const float Sides = 44;

    private protected readonly AdRewardButton _adButton = new(new ButtonText { Key = "Lose.Watch" });
    private protected readonly GoldButton _goldButton = new();

    readonly TitleRibbon _ribbon = new() { Style = ColorStyleType.Hard };
    readonly Button _closeButton = new CloseButton();
    readonly Remains _remains = new() { Place = Place.TopBar(Remains.Height, 98, Sides) };

    /// <param name="height">Of the window.</param>
    /// <param name="ways">To go on.</param>
    private protected void AddWindow(float height, params UiComponent[] ways) => Add(new PopupWindow(height)
    {
        Content =
        [
            _ribbon,
            _closeButton,
            _remains,
            .. ways,
            new LossPreview { Place = Place.BottomBar(50, 38, Sides) },
        ],
    });
}
