using Engine;
using Newtonsoft.Json;

namespace EngineTests;

public class JsonTests
{
    [Fact]
    public void ARecordIsWrittenAndReadBack()
    {
        var text = Json.Write(new Sample("secret") { Date = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc) });
        Assert.Equal("""{"_secret":"secret","Names":["a"],"Kind":1,"Text":null,"Date":"2026-05-04T12:00:00Z","Made":[],"Counts":{"7":1}}""", text);
        Assert.Equal(text, Json.Write(Json.Read<Sample>(text)));
    }

    [Fact]
    public void MissingMembersKeepTheirDefaultValues()
    {
        var read = Json.Read<Sample>("""{"names":["b"],"Kind":"Local","Made":[4],"Other":1}""")!;
        Assert.Equal(["b"], read.Names);
        Assert.Equal([4], read.Made);
        Assert.Equal((DateTimeKind.Local, 1), (read.Kind, read.Counts[7]));
        Assert.Null(Json.Read<Sample>(" "));
        Assert.ThrowsAny<JsonException>(() => Json.Read<Sample>("{\"Names\":"));
    }

    sealed class Sample
    {
        [JsonProperty] readonly string _secret = "";

        public Sample() { }
        public Sample(string secret) => _secret = secret;

        public List<string> Names { get; set; } = ["a"];
        public DateTimeKind Kind { get; init; } = DateTimeKind.Utc;
        public string? Text { get; init; }
        public DateTime Date { get; init; }
        public List<int> Made { get; } = [];
        public Dictionary<int, int> Counts { get; init; } = new() { [7] = 1 };
        public int SecretLength => _secret.Length;      // computed, so it isn't written
    }
}
