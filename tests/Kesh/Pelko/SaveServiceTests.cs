using Driver;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Pelko.Save;

namespace KeshTests.Pelko;

public sealed class SaveServiceTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly LogRecorder _errors = new(LogLevel.Error);

    [Fact]
    public void RecordsAreSavedToTheStoreAndLoaded()
    {
        var service = new SavePlayerPrefsService();
        Assert.Null(Result(service.LoadAsync<Record>("bank")));
        Assert.True(service.SaveDTOAsync("bank", new Record(7, DayOfWeek.Friday)).IsCompletedSuccessfully);
        Assert.Equal("{\n  \"Coins\": 7,\n  \"Day\": 5\n}", _game.App.Store.GetString("bank").ReplaceLineEndings("\n"));
        Assert.Equal(new Record(7, DayOfWeek.Friday), Result(service.LoadAsync<Record>("bank")));
        Assert.Empty(_errors.Lines);

        _game.App.Store.SetString("bank", "{\"Coins\": ");
        Assert.Null(Result(service.LoadAsync<Record>("bank")));
        Assert.StartsWith("[SaveSystem] Failed to load player pref bank: ", Assert.Single(_errors.Lines));
        Assert.Equal("{\"Coins\": ", _game.App.Store.GetString("bank.Unreadable"));
    }

    [Fact]
    public void RecordsAreSavedToFilesAndLoaded()
    {
        var service = new SaveToFileService();
        Assert.Null(Result(service.LoadAsync<Record>("bank")));
        Finish(service.SaveDTOAsync("bank", new Record(1, DayOfWeek.Monday)));
        Finish(service.SaveDTOAsync("bank", new Record(7, DayOfWeek.Friday)));
        Assert.Equal(new Record(7, DayOfWeek.Friday), Result(service.LoadAsync<Record>("bank")));
        var file = Assert.Single(Directory.GetFiles(Path.Combine(_game.SaveFolder, "Save")));

        File.WriteAllText(file, "[]");
        Assert.Null(Result(service.LoadAsync<Record>("bank")));
        Assert.True(File.Exists(file + ".Unreadable"));
        // A name that leads out of the folder is logged as an error, and nothing is written.
        Assert.True(service.SaveDTOAsync("../store", new Record()).IsCompletedSuccessfully);
        Assert.Equal(2, _errors.Lines.Length);
    }

    [Fact]
    public void PersistentValuesShareTheStoreWithOthers()
    {
        var backend = new PrefsStorageBackend();
        PlayerPrefsCollection.Init(backend);
        var store = _game.App.Store;
        store.SetInt("theme", 1);
        var gold = new PlayerPrefsInt("gold", 300) { Value = 40 };
        backend.SetString("written", "only");
        Assert.Equal((40, 40), (store.GetInt("gold"), new PlayerPrefsInt("gold", 300).Value));

        // Deletes only the keys that were read through the backend.
        PlayerPrefsCollection.Instance.DeleteAllPrefs();
        Assert.False(store.Has(gold.Key));
        Assert.True(store.Has("theme") && store.Has("written"));
    }

    public void Dispose()
    {
        _errors.Dispose();
        _game.Dispose();
    }

    T Result<T>(Task<T> task)
    {
        Finish(task);
        return task.Result;
    }

    /// <summary>
    /// Runs the game until the task is complete. Tasks that access the disk take real time, not simulated time.
    /// </summary>
    void Finish(Task task)
    {
        while (!task.IsCompleted)
            _game.Step();
    }

    readonly record struct Record(int Coins, DayOfWeek Day);
}
