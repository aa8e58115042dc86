using Engine.Tasks;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui.Components;

namespace UI.Screens;

/// <summary>A purchase wait window whose error message fades in.</summary>
public sealed class PurchaseWaitWindowWithAnimations : PurchaseWaitWindowController
{
    public override void ShowError(PurchaseResult result)
    {
        base.ShowError(result);
        _failedPanel.ShowAsync(immediately: false).Forget();
    }
}
