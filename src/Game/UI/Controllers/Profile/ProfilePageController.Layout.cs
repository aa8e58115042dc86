using Engine.Interface;
using UI.Components;

namespace UI.Controllers.Profile;

partial class ProfilePageController
{
    /// <summary>The space for rings, marks and discs that extend beyond the items.</summary>
    const float AroundItems = 16;

    readonly UiComponent _root, _newAvatarsBadge;
    readonly CanvasGroup _fadeGroup = new();
    readonly Grid _avatarOptionsGrid;
    readonly ScrollView _scrollRect;
    readonly TooltipText _tooltipText;

    /// <param name="tooltip">A tooltip of the popup itself, since the list would clip it.</param>
    /// <param name="newAvatarsBadge">The dot on the page's tab that announces new items.</param>
    private protected ProfilePageController(TooltipText tooltip, UiComponent newAvatarsBadge, Grid grid)
    {
        _tooltipText = tooltip;
        _newAvatarsBadge = newAvatarsBadge;
        _avatarOptionsGrid = grid;
        grid.Padding = new() { Top = AroundItems, Bottom = AroundItems };
        Add(_root = new Area { With = [_fadeGroup], Children = [_scrollRect = new() { Content = grid, MinRange = ListArrival.MinRange }] });
    }
}
