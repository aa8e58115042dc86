using DataStorage;
using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Controllers.Profile;

partial class ProfileAvatarPopupController
{
    const float Height = 1402, TabsTop = 148, ListTop = 264, ListSides = 48, ListBottom = 24;

    readonly Button _closeButton = new CloseButton();

    /// <summary>Reserved: hidden, as a click on a bird or a frame applies the choice at once.</summary>
    readonly Button _confirmButton = new PillButton
    {
        Key = "Profile.Confirm",
        Place = Place.Bottom(Popup.Padding, PillButton.Medium),
        Active = false,
    };

    readonly Tabs _tabs = new(new Text { Key = "Profile.Birds" }, new Text { Key = "Profile.Frames" })
    {
        Place = Place.TopBar(Tabs.Height, TabsTop, Popup.Padding),
        Active = HasFrames,
    };

    readonly ProfilePageController[] _pages;

    static bool HasFrames => Data.Configs.Profile.FramesEnabled;

    public ProfileAvatarPopupController()
    {
        var tooltip = new TooltipText();
        var listTop = HasFrames ? ListTop : TabsTop;
        var list = Place.Fill(ListSides, listTop, ListSides, ListBottom);
        _pages =
        [
            new ProfileIconsPageController(tooltip, MarkOn(_tabs.Buttons[0])) { Place = list },
            new ProfileFramesPageController(tooltip, MarkOn(_tabs.Buttons[1])) { Place = list },
        ];
        Add(new PopupWindow(Height - ListTop + listTop) { Content = [new TitleRibbon { Key = "Profile.YourBird" }, _closeButton, _tabs, .. _pages, _confirmButton, tooltip] });
    }

    static AlertDot MarkOn(Button tab)
    {
        var mark = new AlertDot();
        tab.Add(mark);
        return mark;
    }
}
