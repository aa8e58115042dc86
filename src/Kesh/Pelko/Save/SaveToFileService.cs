using Engine;
using Engine.Saving;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Newtonsoft.Json;

namespace Pelko.Save;

/// <summary>Saves each record in a file of its own. The game itself uses <see cref="SavePlayerPrefsService"/>.</summary>
public class SaveToFileService : ISaveService
{
    readonly string _savePath = Path.Combine(App.Current.Platform.SaveFolder, "Save");

    public SaveToFileService() => Log.Info("SaveService constructed");

    public virtual void Init() { }
    public virtual void DeInit() { }

    public virtual async Task SaveDTOAsync<T>(string key, T dto) where T : struct
    {
        try
        {
            var path = PathOf(key);
            Directory.CreateDirectory(_savePath);
            // Written to another file first, so that the old record stays intact until the new one is complete.
            var temporaryPath = Path.Combine(_savePath, Path.GetRandomFileName());
            await File.WriteAllTextAsync(temporaryPath, Json.WriteIndented(dto));
            await Task.Run(() => Files.Replace(temporaryPath, path));
            Log.Info($"SaveSystem.Save: data saved to {path}");
        }
        catch (Exception error)
        {
            Log.Error($"Failed to save data: {error.Message}");
        }
    }

    public virtual async Task<T?> LoadAsync<T>(string key) where T : struct
    {
        var path = PathOf(key);
        if (!File.Exists(path))
            return null;
        try
        {
            return Json.Read<T?>(await File.ReadAllTextAsync(path));
        }
        catch (Exception error)
        {
            Log.Error($"[SaveSystem] Failed to load {path}: {error}");
            // A file that can't be opened may still be intact, so it stays.
            if (error is JsonException)
                await Task.Run(() => Files.Replace(path, path + PlayerPrefsCollection.AsideSuffix));
            return null;
        }
    }

    string PathOf(string key) => Path.GetFileName(key) == key
        ? Path.Combine(_savePath, key + ".json")
        : throw new ArgumentException($"\"{key}\" is no key but a path", nameof(key));
}
