using Driver;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace KeshTests.Infrastructure;

public class PersistentValueTests
{
    /// <summary>A stored date with more ticks than a date can have.</summary>
    const string InvalidDate = "4611686018427387903";

    readonly Dictionary<string, object> _store = [];

    public PersistentValueTests() => PlayerPrefsCollection.Init(new DictionaryBackend(_store));

    [Fact]
    public void AChangeIsStoredAndRaisedOnceButNotForAnEqualValue()
    {
        var gold = new PlayerPrefsInt("gold", 300);
        var changes = new List<(int Raised, int Stored)>();
        gold.Track(value => changes.Add((value, gold.Value)));
        gold.Value = 300;
        Assert.Empty(_store);
        gold.Value = 40;
        Assert.Equal([(300, 300), (40, 40)], changes);
        Assert.Equal(40, _store["gold"]);
        Assert.Equal(40, new PlayerPrefsInt("gold", 300).Value);
    }

    [Fact]
    public void TwoObjectsWithOneKeyDoNotRaiseEachOthersChanges()
    {
        var first = new PlayerPrefsString("name", "");
        var second = new PlayerPrefsString("name", "");
        second.OnChanged += _ => Assert.Fail("Only the first object has changed");
        first.Value = "Ada";
        Assert.Equal("", second.Value);
        second.Refresh();
        Assert.Equal("Ada", second.Value);
        Assert.Throws<ArgumentNullException>(() => second.Value = null!);
        Assert.Equal("Ada", second.Value);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(-1, false)]
    [InlineData(null, true)]
    public void OnlyAStoredValueOfOneIsTrue(int? stored, bool expected)
    {
        if (stored != null)
            _store["flag"] = stored;
        Assert.Equal(expected, new PlayerPrefsBool("flag", defaultValue: true).Value);
    }

    [Theory]
    [InlineData("90000", 90_000)]
    [InlineData("100.5", 101)]
    [InlineData("-1.5", -2)]
    [InlineData(" 1,000 ", 1000)]
    [InlineData("1E3", 1000)]
    [InlineData("0", 7)]            // counts as missing
    [InlineData("NaN", 7)]
    [InlineData("soon", 7)]
    [InlineData("", 7)]
    public void TimeSpansAreStoredInMilliseconds(string stored, int milliseconds)
    {
        _store["span"] = stored;
        Assert.Equal(TimeSpan.FromMilliseconds(milliseconds), new PlayerPrefsTimeSpan("span", TimeSpan.FromMilliseconds(7)).Value);
    }

    [Fact]
    public void DatesKeepTheirKindAndEqualTicksRaiseNoChange()
    {
        var noon = new DateTime(2026, 5, 4, 12, 0, 0);
        var date = new PlayerPrefsDateTime("date") { Value = noon };
        Assert.Equal(noon.Ticks.ToString(), _store["date"]);
        date.Value = DateTime.SpecifyKind(noon, DateTimeKind.Utc);
        Assert.Equal(noon.Ticks.ToString(), _store["date"]);

        date.Value = DateTime.SpecifyKind(noon.AddDays(1), DateTimeKind.Utc);
        // The two highest bits hold the kind: 01 for UTC, and 10 for local time, which makes the number negative.
        Assert.Equal((noon.AddDays(1).Ticks | 1L << 62).ToString(), _store["date"]);
        Assert.Equal(DateTimeKind.Utc, new PlayerPrefsDateTime("date").Value.Kind);

        date.Value = DateTime.SpecifyKind(noon.AddDays(2), DateTimeKind.Local);
        Assert.StartsWith("-", (string)_store["date"]);
        var read = new PlayerPrefsDateTime("date").Value;
        Assert.Equal((noon.AddDays(2), DateTimeKind.Local), (read, read.Kind));

        _store["date"] = "yesterday";
        Assert.Equal(DateTime.MinValue, new PlayerPrefsDateTime("date").Value);
    }

    [Theory]
    [InlineData("Friday", DayOfWeek.Friday)]
    [InlineData(" 2 ", DayOfWeek.Tuesday)]
    [InlineData("friday", DayOfWeek.Monday)]
    [InlineData("", DayOfWeek.Monday)]
    public void EnumerationsAreStoredByName(string stored, DayOfWeek expected)
    {
        _store["day"] = stored;
        var day = new PlayerPrefsEnum<DayOfWeek>("day", DayOfWeek.Monday);
        Assert.Equal(expected, day.Value);
        day.Value = DayOfWeek.Sunday;
        Assert.Equal("Sunday", _store["day"]);
    }

    [Fact]
    public void ADamagedEntryIsKeptAsideAndReplacedByTheDefault()
    {
        using var log = new LogRecorder();
        _store["date"] = InvalidDate;
        _store["items"] = "[{\"Name\":";
        var date = new PlayerPrefsDateTime("date", new DateTime(2026, 1, 1));
        var items = new PlayerPrefsSerializableList<string>("items");

        Assert.Equal(new DateTime(2026, 1, 1), date.Value);
        items.Add("new");
        Assert.Equal("[\"new\"]", _store["items"]);
        Assert.Equal("[{\"Name\":", _store["items.Unreadable"]);
        Assert.Equal(InvalidDate, _store["date.Unreadable"]);
        Assert.Equal(2, log.Lines.Length);

        // Only the constructor sets a damaged entry aside. Refreshing throws, and keeps the current value.
        _store["date"] = InvalidDate;
        Assert.ThrowsAny<ArgumentException>(date.Refresh);
        Assert.Equal(new DateTime(2026, 1, 1), date.Value);
    }
}
