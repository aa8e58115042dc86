using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Engine;

namespace Look;

/// <summary>
/// A value of content/tokens.json, where the game's colours and the measures of its looks stand. It becomes what it is
/// assigned to; if it can't, the error tells its place in the file.
/// </summary>
public readonly struct DesignToken
{
    const string FileKey = "tokens.json";

    // The framework's own reader is compiled beforehand: these values are wanted for the game's first picture.
    static readonly Lazy<JsonElement> All = new(Read);

    readonly JsonElement _value;
    readonly string _place;

    DesignToken(JsonElement value, string place) => (_value, _place) = (value, place);

    public IEnumerable<DesignToken> Items
    {
        get
        {
            var token = this;
            return Enumerable.Range(0, Expect(JsonValueKind.Array, "a list").GetArrayLength()).Select(index => token[index]);
        }
    }

    public DesignToken this[string name] =>
        Expect(JsonValueKind.Object, "a group").TryGetProperty(name, out var value) ? new(value, $"{_place}.{name}") : throw Fault($"has no \"{name}\"");

    public DesignToken this[int index] =>
        index < Expect(JsonValueKind.Array, "a list").GetArrayLength() ? new(_value[index], $"{_place}[{index}]") : throw Fault($"has no item {index}");

    /// <summary>The value at a place such as "component.button.lip".</summary>
    public static DesignToken At(string place)
    {
        var token = new DesignToken(All.Value, "");
        foreach (var name in place.Split('.'))
            token = token[name];
        return token;
    }

    public static implicit operator float(DesignToken token) => token.Expect(JsonValueKind.Number, "a number").GetSingle();
    public static implicit operator string(DesignToken token) => token.Expect(JsonValueKind.String, "a text").GetString()!;
    public static implicit operator Vector2(DesignToken token) => new(token[0], token[1]);

    /// <summary>"#RRGGBB", or a list of that and the opacity.</summary>
    public static implicit operator Color(DesignToken token)
    {
        if (token._value.ValueKind == JsonValueKind.Array)
            return ((Color)token[0]).WithAlpha(token[1]);
        return Color.TryParse(token, out var color) ? color : throw token.Fault("is no colour: \"#RRGGBB\" is");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{_place}: {_value}");

    static JsonElement Read()
    {
        using var file = App.Current.Content.Open(FileKey);
        try
        {
            using var document = JsonDocument.Parse(file);
            return document.RootElement.Clone();
        }
        catch (JsonException error)
        {
            throw new FormatException($"{FileKey}: {error.Message}", error);
        }
    }

    JsonElement Expect(JsonValueKind kind, string name) => _value.ValueKind == kind ? _value : throw Fault($"is not {name}");

    FormatException Fault(string text) => new($"{FileKey}: {_place.TrimStart('.')} {text}");
}
