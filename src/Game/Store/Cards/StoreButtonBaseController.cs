using Engine.Interface;
using Services;

namespace Kesh.Store.Purchases.Ui;

/// <summary>A button that opens a store, and shows a badge while there is something new in it.</summary>
public abstract class StoreButtonBaseController : Button
{
    const float StateUpdateInterval = 1;

    protected virtual bool HasNews => ServiceLocator.PurchaseService.PersistentStorage.HasUpdates;

    protected abstract void OpenStore();
    protected abstract void ShowBadge(bool show);

    protected override void OnCreated() => Clicked += OpenStore;

    protected override void OnEnabled()
    {
        UpdateBadge();
        ServiceLocator.Timer.Interval.AddListener(UpdateBadge, StateUpdateInterval);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ServiceLocator.Timer.Interval.RemoveListener(UpdateBadge);
    }

    void UpdateBadge() => ShowBadge(HasNews);
}
