using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace KeshTests.Infrastructure;

public class ValueRegistryTests
{
    [Fact]
    public void TemporaryValueObjectsAreReleased()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend());
        var kept = new PlayerPrefsInt("kept", 1);
        for (var second = 0; second < 20; second++)
        {
            for (var read = 0; read < 1000; read++)
                _ = new PlayerPrefsInt("moves", 0).Value;
            GC.Collect();
        }
        // Creating a value removes those that were collected before, so only the last thousand may still be listed.
        Assert.InRange(PlayerPrefsCollection.Instance.Count, 1, 2000);

        PlayerPrefsCollection.SetInt("kept", 2);
        PlayerPrefsCollection.Instance.RefreshAll();
        Assert.Equal(2, kept.Value);
    }

    [Fact]
    public void SelectedValuesAreCopiedBetweenBackends()
    {
        var store = new DictionaryBackend();
        PlayerPrefsCollection.Init(store);
        var gold = new PlayerPrefsInt("gold", 5, new("progress")) { Value = 70 };
        var hearts = new PlayerPrefsInt("hearts", 5, new("progress")) { Value = 3 };
        var music = new PlayerPrefsBool("music", true);
        Predicate<PlayerPrefTags> isProgress = static info => info.Tags.Contains("progress");

        var copy = new DictionaryBackend();
        PlayerPrefsCollection.Instance.SaveToBackend(copy, isProgress);
        Assert.Equal(new Dictionary<string, object> { ["gold"] = 70, ["hearts"] = 3 }, copy.GetData());

        copy.SetInt("gold", 90);
        copy.DeleteValue("hearts");
        copy.SetInt("music", 0);
        PlayerPrefsCollection.Instance.LoadFromBackend(copy, isProgress);
        Assert.Equal((90, 5, true), (gold.Value, hearts.Value, music.Value));
        Assert.Equal((90, 5), (store.GetInt("gold", 0), store.GetInt("hearts", 0)));

        copy.SetString("since", "9223372036854775807");     // more ticks than a date can have
        var since = new PlayerPrefsDateTime("since");
        Assert.ThrowsAny<Exception>(() => PlayerPrefsCollection.Instance.LoadFromBackend(copy));
        Assert.Same(store, PlayerPrefsCollection.Instance.Backend);
        GC.KeepAlive(since);        // the collection doesn't keep its values alive
    }

    [Fact]
    public void AssigningAnUnchangedValueDoesNotRestoreItsDeletedEntry()
    {
        var store = new DictionaryBackend();
        PlayerPrefsCollection.Init(store);
        var gold = new PlayerPrefsInt("gold", 0) { Value = 70 };
        PlayerPrefsCollection.Instance.DeletePrefValue(gold);
        gold.Value = 70;
        Assert.False(store.HasValue("gold"));
    }

    [Fact]
    public void AnInMemoryStoreReturnsTheDefaultForAnotherType()
    {
        var store = new DictionaryBackend(new() { ["long"] = (1L << 32) + 5, ["double"] = 1.5, ["float"] = 1.5f });
        // A long loses its upper half.
        Assert.Equal((5, 7, 7), (store.GetInt("long", 7), store.GetInt("float", 7), store.GetInt("none", 7)));
        Assert.Equal((1.5f, 7f), (store.GetFloat("float", 7), store.GetFloat("double", 7)));
        Assert.Equal("x", store.GetString("float", "x"));
    }
}
