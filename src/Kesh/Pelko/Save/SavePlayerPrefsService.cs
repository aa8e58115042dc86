using Engine;
using Engine.Saving;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Pelko.Save;

/// <summary>Saves records in the game's <see cref="KeyValueStore"/>. The returned tasks are already complete.</summary>
public class SavePlayerPrefsService : ISaveService
{
    public SavePlayerPrefsService() => Log.Info("SavePlayerPrefsService constructed");

    static KeyValueStore Store => App.Current.Store;

    public virtual Task SaveDTOAsync<T>(string key, T dto) where T : struct
    {
        try
        {
            Store.SetString(key, Json.WriteIndented(dto));
            Log.Info($"SaveSystem.Save: data saved to player prefs {key}");
        }
        catch (Exception error)
        {
            Log.Error($"Failed to save data: {error.Message}");
        }
        return Task.CompletedTask;
    }

    public virtual Task<T?> LoadAsync<T>(string key) where T : struct => Task.FromResult(Store.Has(key) ? Read<T>(key) : null);

    public virtual void Init() { }
    public virtual void DeInit() { }

    static T? Read<T>(string key) where T : struct
    {
        var text = Store.GetString(key);
        try
        {
            return Json.Read<T?>(text);
        }
        catch (Exception error)
        {
            Log.Error($"[SaveSystem] Failed to load player pref {key}: {error}");
            // The caller will overwrite the record with a new one, so the unreadable text is kept under another key.
            Store.SetString(key + PlayerPrefsCollection.AsideSuffix, text);
            return null;
        }
    }
}
