using Engine.Interface;
using Look;
using UI.Components.BaseUIComponent;
using UI.Popups;

namespace Kesh.Store.Purchases.Ui.Components;

partial class PurchaseWaitWindowController
{
    /// <summary>The panel with the message about the result, and the button that closes the window.</summary>
    private protected readonly UIElement _failedPanel;

    readonly PopupWindow _window;
    readonly TitleRibbon _title = new();
    readonly UiComponent _waitPanel = new WaitingDots { Place = Place.TopBar(70) };
    readonly Text _message = new Sentence();

    /// <summary>The button that closes the window during a long purchase. The purchase isn't cancelled.</summary>
    readonly Button _goOnButton;

    /// <summary>The button that closes the window after a failed purchase.</summary>
    readonly Button _closeButton;

    public PurchaseWaitWindowController()
    {
        (Active, TakesRays) = (false, true);
        _goOnButton = new PillButton { Key = "Purchase.GoOn", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };
        _closeButton = new PillButton
        {
            Key = "Purchase.Close",
            TakesEscape = true,
            TakesEnter = true,
            IsCostly = true,    // the message is shown only once
            Place = Place.Top(0, PillButton.Large),
        };
        _failedPanel = new()
        {
            Place = Place.TopBar(0),
            With = [new VerticalList { Spacing = 40 }, new ContentFitter(), new CanvasGroup()],
            Children = [_message, _closeButton],
            Animation = new FadeShowHideAnimationDefault(),
        };
        Add(_window = new() { Active = false, Content = [_title], Rows = [_waitPanel, _goOnButton, _failedPanel] });
        _goOnButton.Clicked += Close;
        _closeButton.Clicked += Close;
    }
}
