using Engine;
using Kesh.Store.Purchases.PersistentStorage;

namespace Kesh.Store.Purchases.Modules;

/// <summary>Raises an event in each frame for the store's modules, and saves the storage when it is dirty.</summary>
public sealed class UpdateModule
{
    readonly SceneObject _timerObject = new("PurchaseServiceUpdater") { SurvivesScenes = true };
    bool _storageIsDirty;
    int _saveWaitUpdates;
    Action? _afterSaveAction;

    public UpdateModule(IPurchasesPersistentStorage persistentStorage)
    {
        PersistentStorage = persistentStorage;
        _timerObject.Add(new Updater(this));
        App.Current.World.Add(_timerObject);
    }

    public event Action? OnUpdate;

    public IPurchasesPersistentStorage PersistentStorage { get; }

    public void DeInit() => _timerObject.Destroy();

    public void SetStorageDirty() => _storageIsDirty = true;

    /// <summary>
    /// Saves the storage now, and calls back in the second update after that, when the file has usually been written. Another call
    /// before then replaces the action.
    /// </summary>
    public void SaveStorageAndContinue(Action continueAction)
    {
        PersistentStorage.SaveState();
        _afterSaveAction = continueAction;
        _saveWaitUpdates = 1;
    }

    void Update()
    {
        OnUpdate?.Invoke();
        if (_storageIsDirty)
        {
            PersistentStorage.SaveState();
            _storageIsDirty = false;
        }
        if (_afterSaveAction is { } action && _saveWaitUpdates-- == 0)
        {
            _afterSaveAction = null;
            action();
        }
    }

    sealed class Updater(UpdateModule module) : Component
    {
        protected override void OnFrame() => module.Update();
    }
}
