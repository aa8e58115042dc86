using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace KeshTests.Infrastructure;

public class PersistentCollectionTests
{
    readonly Dictionary<string, object> _store = [];

    public PersistentCollectionTests() => PlayerPrefsCollection.Init(new DictionaryBackend(_store));

    [Theory]
    [InlineData("a,b", "a", "b")]
    [InlineData("a,", "a", "")]
    [InlineData("  ")]
    [InlineData("")]
    [InlineData(null, "first", "second")]
    public void IdentifiersAreStoredWithCommas(string? stored, params string[] expected)
    {
        if (stored != null)
            _store["ids"] = stored;
        var ids = new PlayerPrefsListString("ids", ["first", "second"]);
        Assert.Equal(expected, ids.Value);
        ids.ForceSave();
        Assert.Equal(string.Join(",", expected), _store["ids"]);
    }

    [Fact]
    public void AnIdentifierWithASeparatorIsRejected()
    {
        var ids = new PlayerPrefsListString("ids", ["a"]);
        Assert.Throws<ArgumentException>(() => ids.Add("b,c"));
        Assert.Throws<ArgumentException>(() => ids.Value = ["b,c"]);
        ids.Add("d");
        Assert.Equal("a,d", _store["ids"]);
    }

    [Fact]
    public void ListsOfNumbersAndDictionariesAreStoredAsText()
    {
        _store["numbers"] = "3, -4";
        var numbers = new PlayerPrefsList<int>("numbers");
        Assert.Equal([3, -4], numbers.Value);
        numbers.Value.Add(5);
        Assert.Equal("3, -4", _store["numbers"]);
        numbers.ForceSave();
        Assert.Equal("3,-4,5", _store["numbers"]);

        _store["counts"] = "a#1,,b#2";
        var counts = new PlayerPrefsDictionary<string, int>("counts");
        Assert.Equal(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, counts.Value);
        counts.ForceSave();
        Assert.Equal("a#1,b#2", _store["counts"]);
        _store["counts"] = "a#1,b";
        Assert.ThrowsAny<Exception>(counts.Refresh);
        Assert.Equal(2, counts.Value.Count);

        // Unlike a list of identifiers, this one keeps a text of spaces.
        _store["space"] = " ";
        Assert.Equal([" "], new PlayerPrefsList<string>("space").Value);
        _store["dates"] = $"{new DateTime(2026, 1, 1).ToBinary()},never";
        Assert.Equal([new DateTime(2026, 1, 1), DateTime.MinValue], new PlayerPrefsList<DateTime>("dates").Value);
        Assert.Throws<NotSupportedException>(() => new PlayerPrefsList<float>("floats") { Value = [1] });
    }

    [Fact]
    public void RecordsAreStoredAsJsonAtEveryChangeMadeThroughTheCollection()
    {
        _store["items"] = "   ";
        var items = new PlayerPrefsSerializableList<Item>("items");
        var changes = 0;
        items.OnChanged += _ => changes++;
        items.Add(new() { Name = "hint", Amount = 2 });
        Assert.Equal("""[{"Name":"hint","Amount":2}]""", _store["items"]);

        items[0].Amount = 3;
        items.Value = items.Value;
        Assert.Equal(1, changes);
        Assert.Equal(2, new PlayerPrefsSerializableList<Item>("items")[0].Amount);
        items.ElementChanged();
        Assert.Equal(3, new PlayerPrefsSerializableList<Item>("items")[0].Amount);

        // Even without an element to remove, Remove raises the event.
        Assert.False(items.Remove(new()));
        items.Clear();
        Assert.Equal(4, changes);
        Assert.Equal("[]", _store["items"]);
    }

    [Fact]
    public void ADictionaryOfRecordsKeepsItsOrderAndRefusesAKeyTwice()
    {
        var items = new PlayerPrefsSerializableDictionary<int>("levels") { { "b", 1 }, { "a", 2 } };
        Assert.Throws<ArgumentException>(() => items.Add("a", 3));
        items["b"] = 5;
        Assert.Equal("""{"b":5,"a":2}""", _store["levels"]);
        Assert.False(items.Remove(new KeyValuePair<string, int>("a", 9)));
        Assert.True(items.Remove("a"));
        Assert.Equal((5, 7), (items.GetValue("b", 7), items.GetValue("a", 7)));
        Assert.Equal("""{"b":5}""", _store["levels"]);
    }

    sealed class Item
    {
        public string Name { get; set; } = "";
        public int Amount { get; set; }
        public bool IsEmpty => Amount == 0;     // computed, so it isn't stored
    }
}
