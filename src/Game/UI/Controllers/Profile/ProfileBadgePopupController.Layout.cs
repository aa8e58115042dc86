using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Controllers.Profile;

partial class ProfileBadgePopupController
{
    const float Height = 1402, ListTop = 124, ListBottom = 244, Spacing = 20, AroundItems = 12;

    readonly Button _closeButton = new CloseButton();

    /// <summary>Saves the choice. Its text stays the same while the button is disabled.</summary>
    readonly DynamicButton _confirmButton = new(new ButtonText { Key = "Profile.Badge.Done" }, new ButtonText { Key = "Profile.Badge.Done" })
    {
        Style = ColorStyleType.Green,
        Place = Place.Bottom(Popup.Padding, PillButton.Medium),
    };

    readonly Grid _badgeGrid = new()
    {
        Cell = ProfileBadgePopupItem.Size,
        Spacing = new(Spacing),
        Columns = 3,
        Padding = new() { Top = AroundItems, Bottom = AroundItems },
    };

    readonly ScrollView _scrollRect;
    readonly TooltipText _tooltipText = new();

    public ProfileBadgePopupController() => Add(new PopupWindow(Height)
    {
        Content =
        [
            new TitleRibbon { Key = "Profile.Badge.Title" },
            _closeButton,
            _scrollRect = new()
            {
                Content = _badgeGrid,
                MinRange = ListArrival.MinRange,
                SoftEdge = Measures.SoftEdge,
                Place = Place.Fill(Popup.Padding - AroundItems, ListTop, Popup.Padding - AroundItems, ListBottom),
            },
            _confirmButton,
            _tooltipText,
        ],
    });
}
