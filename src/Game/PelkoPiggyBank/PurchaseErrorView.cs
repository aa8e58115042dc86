using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using UI.Screens;

namespace PelkoPiggyBank;

/// <summary>
/// A screen that contains only the window that waits for a purchase. If the purchase fails, the window shows the reason.
/// </summary>
[Template(Constants.ERROR_VIEW_NAME)]
public sealed class PurchaseErrorView : BaseScreen, IPurchaseErrorView
{
    readonly PurchaseWaitWindowWithAnimations _window = new();

    public PurchaseErrorView() => Add(_window);

    public async Task WaitFor(Task<PurchaseResult> purchase)
    {
        var waiting = _window.WaitFor(purchase);
        // The player may close the window before the purchase has ended.
        var isClosed = false;
        _window.OnClose += () => isClosed = true;
        await Wait.Until(() => waiting.IsCompleted || isClosed);
        // Rethrows the exception if the purchase has failed with one.
        if (waiting.IsCompleted)
            await waiting;
    }
}
