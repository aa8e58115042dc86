using Engine.Tasks;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui.Components;

namespace UI.Screens;

/// <summary>One that doesn't change its words all of a sudden.</summary>
public sealed class PurchaseWaitWindowWithAnimations : PurchaseWaitWindowController
{
    public override void ShowError(PurchaseResult result)
    {
        base.ShowError(result);
        _failedPanel.ShowAsync(immediately: false).Forget();
    }
}
