using Engine.Interface;
using UI.Components;

namespace UI.Controllers.Profile;

partial class ProfilePageController
{
    /// <summary>For the rings, marks and discs that stand out from the items.</summary>
    const float AroundItems = 16;

    readonly UiComponent _root, _newAvatarsBadge;
    readonly CanvasGroup _sight = new();
    readonly Grid _avatarOptionsGrid;
    readonly ScrollView _scrollRect;
    readonly TooltipText _tooltipText;

    /// <param name="tooltip">It hangs on the popup: in the list it would be cut off.</param>
    /// <param name="newAvatarsBadge">Stands on the page's tab.</param>
    private protected ProfilePageController(TooltipText tooltip, UiComponent newAvatarsBadge, Grid grid)
    {
        (_tooltipText, _newAvatarsBadge, _avatarOptionsGrid) = (tooltip, newAvatarsBadge, grid);
        grid.Padding = new() { Top = AroundItems, Bottom = AroundItems };
        Add(_root = new Area { With = [_sight], Children = [_scrollRect = new() { Content = grid, LeastWay = ListArrival.LeastWay }] });
    }
}
