using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Engine;
using Engine.Assets;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Look;

/// <summary>
/// A value in content/tokens.json, which holds the colours, measures and movements of the game's look. It converts to the type of
/// the variable that it is assigned to. If it can't, it throws a <see cref="ContentException"/> with its place in the file.
/// </summary>
public readonly struct DesignToken
{
    const string FileKey = "tokens.json";

    // System.Text.Json is precompiled, so it starts faster than Newtonsoft.Json. The game's first frame waits for these values.
    static readonly Lazy<JsonElement> All = new(Read);

    readonly JsonElement _value;
    readonly string _path;

    DesignToken(JsonElement value, string path) => (_value, _path) = (value, path);

    public IEnumerable<DesignToken> Items
    {
        get
        {
            var token = this;
            return Enumerable.Range(0, Expect(JsonValueKind.Array, "a list").GetArrayLength()).Select(index => token[index]);
        }
    }

    public DesignToken this[string name] =>
        Expect(JsonValueKind.Object, "a group").TryGetProperty(name, out var value) ? new(value, $"{_path}.{name}") : throw Fault($"has no \"{name}\"");

    public DesignToken this[int index] =>
        index < Expect(JsonValueKind.Array, "a list").GetArrayLength() ? new(_value[index], $"{_path}[{index}]") : throw Fault($"has no item {index}");

    /// <summary>Returns the value at a path such as "component.button.lip".</summary>
    public static DesignToken At(string path)
    {
        var token = new DesignToken(All.Value, "");
        foreach (var name in path.Split('.'))
            token = token[name];
        return token;
    }

    public static implicit operator float(DesignToken token) => token.Expect(JsonValueKind.Number, "a number").GetSingle();
    public static implicit operator string(DesignToken token) => token.Expect(JsonValueKind.String, "a text").GetString()!;
    public static implicit operator Vector2(DesignToken token) => new(token[0], token[1]);

    /// <summary>Converts "#RRGGBB", or a list of such a text and an opacity, to a colour.</summary>
    public static implicit operator Color(DesignToken token)
    {
        if (token._value.ValueKind == JsonValueKind.Array)
            return ((Color)token[0]).WithAlpha(token[1]);
        return Color.TryParse(token, out var color) ? color : throw token.Fault("is no colour: \"#RRGGBB\" is");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{_path}: {_value}");

    static JsonElement Read()
    {
        try
        {
            using var file = App.Current.Content.Open(FileKey);
            using var document = JsonDocument.Parse(file);
            return document.RootElement.Clone();
        }
        catch (System.Text.Json.JsonException error)
        {
            throw Failure(error.LineNumber + 1, error.Message.Split(" LineNumber:")[0]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw Failure(null, error.Message);
        }
    }

    /// <summary>
    /// Ends the game with an error about the file, as nothing can be drawn without its colours and measures. Returns the error to
    /// throw.
    /// </summary>
    static ContentException Failure(long? line, string reason)
    {
        var error = new ContentException(line == null ? $"{FileKey}: {reason}" : $"{FileKey}, line {line}: {reason}");
        App.Current.Fail(error);
        return error;
    }

    /// <summary>
    /// Returns the line of a value in the file. It parses the file again, as System.Text.Json doesn't keep line numbers.
    /// </summary>
    static int? LineOf(string path)
    {
        var token = JToken.Parse(App.Current.Content.ReadText(FileKey)).SelectToken(path);
        return ((IJsonLineInfo?)token)?.LineNumber;
    }

    JsonElement Expect(JsonValueKind kind, string name) => _value.ValueKind == kind ? _value : throw Fault($"is not {name}");

    /// <summary>
    /// Ends the game with an error about this value, and returns it to throw. The error names the value's place in the file.
    /// </summary>
    internal ContentException Fault(string text)
    {
        var path = _path.TrimStart('.');
        return Failure(LineOf(path), $"{path} {text}");
    }
}
