using Engine.Assets;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using UI.Screens;

namespace PelkoPiggyBank;

/// <summary>The window that waits for a purchase, as a screen of its own.</summary>
[Template(Constants.ERROR_VIEW_NAME)]
public sealed class PurchaseErrorView : BaseScreen, IPurchaseErrorView
{
    readonly PurchaseWaitWindowWithAnimations _window = new();

    public PurchaseErrorView() => Add(_window);

    public Task WaitFor(Task<PurchaseResult> purchase) => _window.WaitFor(purchase);
}
