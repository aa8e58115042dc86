using Driver;
using Engine;
using Kesh.Configs;
using Newtonsoft.Json;

namespace KeshTests.Configs;

public class ConfigurationTests
{
    readonly SampleConfig _config = new();

    [Fact]
    public void ATextReplacesTheRecordAndMissingMembersGetTheirDefaults()
    {
        // A record in the text gets the defaults of its own class, not those that it has in the record around it.
        _config.InitWithRemote("""{"Levels": [1, 2], "count": 9, "Mood": "calm", "Flags": "One, Four", "Unknown": {}, "Inner": {"A": 5}}""");
        Assert.Equal((9, Mood.Calm, Flags.One | Flags.Four, 1.5f), (_config.Data.Count, _config.Data.Mood, _config.Data.Flags, _config.Data.Share));
        Assert.Equal([1, 2], _config.Data.Levels);
        Assert.Equal((5, 20), (_config.Data.Inner.A, _config.Data.Inner.B));

        // For a record, null counts as missing.
        _config.InitWithRemote("""{"mood": 1, "More": [7], "Inner": null, "Note": null}""");
        Assert.Equal((30, null), (_config.Data.Inner.B, _config.Data.Note));
        Assert.Equal((3, Mood.Calm), (_config.Data.Count, _config.Data.Mood));
        Assert.Equal([7], _config.Data.More);
        Assert.Equal(5, _config.Data.Levels.Length);
    }

    [Theory]
    [InlineData("0", "[0, 5]", 3, "4")]
    [InlineData("10", "[1]", 10, "1")]
    [InlineData("10.01", "[]", 3, "")]
    public void ANumberOutsideItsLimitsCountsAsMissing(string share, string prices, float expectedShare, string expectedPrices)
    {
        _config.InitWithRemote($$"""{"Limited": {"Share": {{share}}, "Prices": {{prices}} } }""");
        var read = _config.Data.Limited;
        Assert.Equal((expectedShare, expectedPrices), (read.Share, string.Join(' ', read.Prices)));
    }

    [Theory]
    [InlineData("""{"Mood": "furious"}""")]
    [InlineData("""{"Count": null}""")]
    [InlineData("""{"Count": "many"}""")]
    [InlineData("""{"Mood": null}""")]
    [InlineData("""{"Inner": []}""")]
    [InlineData("""{"Inners": [{}, null]}""")]
    [InlineData("""{"Pause": 5}""")]
    [InlineData("""{"Pause": "99999999999d"}""")]
    [InlineData("""{"Count": 5""")]
    [InlineData("no text at all")]
    public void AnUnreadableTextIsLoggedAndChangesNothing(string text)
    {
        var errors = LogRecorder.LinesOf(() => _config.InitWithRemote(text));
        Assert.StartsWith("Error reading remote config SampleConfig: ", Assert.Single(errors));
        Assert.Equal(3, _config.Data.Count);

        _config.InitWithRemote("""{"Count": 12}""");
        LogRecorder.LinesOf(() => _config.InitWithRemote(text));
        Assert.Equal(12, _config.Data.Count);
    }

    [Fact]
    public void AnEmptyTextRestoresTheDefaults()
    {
        Assert.False(_config.IsThere);
        _config.InitWithRemote("""{"Count": 12}""");
        Assert.True(_config.IsThere);
        Assert.Equal(["Error: remote config SampleConfig is null or empty"], LogRecorder.LinesOf(() => _config.InitWithRemote("")));
        Assert.Equal(3, _config.Data.Count);
        _config.InitWithRemote("""{"Count": 12}""");
        Assert.Empty(LogRecorder.LinesOf(() => _config.InitWithRemote("null")));
        Assert.Equal(3, _config.Data.Count);
    }

    /// <summary>The numbers of a time of day are clamped, and unreadable texts become empty values.</summary>
    /// <param name="written">What the texts become; null if they stay the same.</param>
    [Theory]
    [InlineData("\"1d 2h\"", "\"31/12/2026 23:59\"", "\"07:05:30\"", null)]
    [InlineData("\"90m\"", "\"01/01/2027 00:00\"", "\"25:75\"", """{"Pause":"1h 30m","Start":"01/01/2027","Daily":"23:59"}""")]
    [InlineData("null", "\"2027-01-01T20:00:00\"", "\"7\"", """{"Pause":"0s","Start":"01/01/0001","Daily":"00:00"}""")]
    public void TimesAreWrittenAsShortTexts(string pause, string start, string daily, string? written)
    {
        var text = $$"""{"Pause":{{pause}},"Start":{{start}},"Daily":{{daily}}}""";
        Assert.Equal(written ?? text, _config.WriteAgain<Times>(text));
    }

    [Fact]
    public void AConfiguredTimeIsNotConvertedBetweenTimeZones()
    {
        var eight = new DateTimeValue(new DateTime(2026, 1, 1, 20, 0, 0, DateTimeKind.Local));
        Assert.Equal((20, DateTimeKind.Utc), (((DateTime)eight).Hour, eight.AsUtcTime().Kind));
        Assert.Equal((20, DateTimeKind.Local), (eight.AsLocalTime().Hour, eight.AsLocalTime().Kind));
        Assert.Equal($$"""{"_ticks":{{eight.AsUtcTime().Ticks}}}""", Json.Write(eight));
        Assert.Equal(eight, Json.Read<DateTimeValue>(Json.Write(eight)));
    }

    /// <summary>
    /// Checks the values at the indexes 9 to 14. "5,3;2,4" means 5 for three indexes from the start on, then 2 for all others.
    /// </summary>
    [Theory]
    [InlineData(10, "5,3;2,4", "0 5 5 5 2 2")]
    // The unreadable "x,9" changes the value before it to 0. Without it, the values would be "5 2 2 2 2 2".
    [InlineData(9, " 5,1 ;x,9;;2, 1", "0 2 2 2 2 2")]
    // Without a count, "5" is unreadable too. There is no value before it to change.
    [InlineData(9, "5;3,2", "3 3 3 3 3 3")]
    [InlineData(9, null, "0 0 0 0 0 0")]
    public void SteppedValuesApplyForTheirCount(int start, string? text, string expectedFromNine)
    {
        var values = new SteppedValuesList(start, text);
        Assert.Equal(expectedFromNine, string.Join(' ', Enumerable.Range(9, 6).Select(index => values[index])));
    }

    [Fact]
    public void ASingleAssetOfAClassIsFoundWithoutAKey()
    {
        using var game = new GameDriver();
        Assert.Throws<InvalidOperationException>(() => Palette.Instance);
        game.App.Catalogue.RegisterAsset("Configs/First.asset", () => new Palette());
        game.App.Catalogue.RegisterAsset("Configs/Second.asset", () => new Palette());
        Palette? found = null;
        Assert.Single(LogRecorder.LinesOf(() => found = Palette.Instance));     // warns once that there are two
        Assert.Same(game.App.Catalogue.Load<Palette>("Configs/First.asset").Result, found);
        Assert.Empty(LogRecorder.LinesOf(() => found = Palette.Instance));
    }

    [Fact]
    public void AConfigurationClassNamesItsAsset()
    {
        Assert.Equal("Configs/SampleConfig.asset", GameConfigAttribute.GetPathFromAttribute<SampleConfig>());
        Assert.Equal("", GameConfigAttribute.GetPathFromAttribute<Palette>());
    }

    enum Mood { Merry, Calm }

    [Flags]
    enum Flags { None, One = 1, Two = 2, Four = 4 }

    sealed class Inner
    {
        public int A = 10, B = 20;
    }

    sealed record Limited
    {
        [Limits(1, 10)] public float Share { get; init; } = 3;
        [Limits(1)] public int[] Prices { get; init; } = [4];
    }

    sealed class Sample
    {
        public Limited Limited { get; init; } = new();
        public int[] Levels { get; init; } = [1, 2, 3, 4, 5];
        public List<int> More { get; init; } = [1, 2];
        public int Count { get; init; } = 3;
        public float Share { get; init; } = 1.5f;
        public Mood Mood { get; init; }
        public Flags Flags { get; init; }
        public Inner Inner { get; init; } = new() { B = 30 };
        public Inner[] Inners { get; init; } = [];
        public string? Note { get; init; } = "empty";
        public TimeSpanValue Pause { get; init; } = TimeSpanValue.Empty;
    }

    sealed record Times(TimeSpanValue Pause, DateTimeValue Start, TimeOfDayValue Daily);

    [GameConfig(ConfigName = "SampleConfig")]
    sealed class SampleConfig : ConfigWithJson<Sample>
    {
        public Sample Data => Config;
        public bool IsThere => HasConfig;

        public string WriteAgain<T>(string text) =>
            JsonConvert.SerializeObject(JsonConvert.DeserializeObject<T>(text, JsonSettings), JsonSettings);
    }

    sealed class Palette : SingletonConfigAsset<Palette>;
}
