using System.Globalization;
using Engine;
using Gameplay.Configs;
using Kesh.Configs;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Tools.Content;

/// <summary>
/// Checks the text of a configuration against its record. The text must contain every member that can't be null, so that authors
/// see all settings.
/// </summary>
sealed class TextCheck
{
    static readonly JsonLoadSettings Strict = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    readonly string _file;
    readonly JsonSerializerSettings _settings;
    readonly List<ContentFault> _faults = [];

    TextCheck(string file, JsonSerializerSettings settings) => (_file, _settings) = (file, settings);

    /// <summary>Returns the faults in the text of a record.</summary>
    public static IReadOnlyList<ContentFault> Run(string file, string text, Type type, JsonSerializerSettings settings) => Load(file, text, root =>
    {
        var check = new TextCheck(file, settings);
        check.CheckRecord(root, type);
        return check._faults;
    });

    /// <summary>Returns the fault in the syntax of a file, if there is one.</summary>
    public static IReadOnlyList<ContentFault> CheckSyntax(string file, string text) => Load(file, text, static _ => []);

    /// <summary>Reads a text and checks its content, or returns the fault in its syntax.</summary>
    static IReadOnlyList<ContentFault> Load(string file, string text, Func<JToken, IReadOnlyList<ContentFault>> check)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return check(JToken.Load(reader, Strict));
        }
        catch (JsonException error)
        {
            return [new(file, "", error.Message)];
        }
    }

    void Check(JToken token, Type type)
    {
        if (type == typeof(BoostersConfig.BoosterData))
            CheckBooster(token);
        else if (_settings.Converters.Any(converter => converter.CanConvert(type)))
            CheckValue(token, type);
        else if (Contract(type) is JsonArrayContract list)
            CheckList(token, list.CollectionItemType!);
        else if (Contract(type) is JsonObjectContract)
            CheckRecord(token, type);
        else
            CheckValue(token, type);
    }

    /// <summary>Checks a booster against the class for its type, which has more members than the common base class.</summary>
    void CheckBooster(JToken token)
    {
        try
        {
            CheckRecord(token, BoosterDataJsonConverter.ClassOf(token));
        }
        catch (Exception error)
        {
            Add(token, error.Message);
        }
    }

    void CheckRecord(JToken token, Type type)
    {
        if (token is not JObject record)
        {
            Add(token, "this must be an object");
            return;
        }
        var members = ((JsonObjectContract)Contract(type)).Properties;
        var missing = members.Where(member => !member.Ignored).ToHashSet();
        foreach (var (name, value) in record)
            if (members.GetClosestMatchProperty(name) is { Ignored: false } member)
            {
                missing.Remove(member);
                if (value!.Type != JTokenType.Null || !MayBeNull(member))
                    Check(value, member.PropertyType!);
                foreach (var limits in member.AttributeProvider!.GetAttributes(typeof(LimitsAttribute), inherit: true).Cast<LimitsAttribute>())
                    CheckLimits(value!, limits);
            }
            else
                Add(value!, "there is no such member");
        foreach (var member in missing.Where(member => !MayBeNull(member)))
            Add(token, $"\"{member.PropertyName}\" is missing");
    }

    void CheckList(JToken token, Type itemType)
    {
        if (token is not JArray list)
        {
            Add(token, "this must be a list");
            return;
        }
        foreach (var item in list)
            Check(item, itemType);
    }

    void CheckLimits(JToken token, LimitsAttribute limits)
    {
        if (token is JArray list)
            foreach (var item in list)
                CheckLimits(item, limits);
        // The game also reads numbers in quotes.
        else if (token is JValue && double.TryParse((string?)token, CultureInfo.InvariantCulture, out var number) && !limits.Allow(number))
            Add(token, $"{token} is not {limits}");
    }

    void CheckValue(JToken token, Type type)
    {
        try
        {
            if (JsonConvert.DeserializeObject(token.ToString(Formatting.None), type, _settings) == null)
                Add(token, "there is no value");
            else if (token.Type == JTokenType.String && _settings.Converters.FirstOrDefault(converter => converter.CanConvert(type)) is ITextCheck check
                && check.FindFault((string)token!) is { } fault)
                Add(token, fault);
        }
        catch (Exception error)
        {
            // Removes the path from the message, as it is relative to this value.
            Add(token, error.Message.Split(" Path '")[0]);
        }
    }

    void Add(JToken token, string reason) => _faults.Add(ContentFault.At(token, _file, reason));

    JsonContract Contract(Type type) => _settings.ContractResolver!.ResolveContract(type);

    /// <summary>Whether a member can be null.</summary>
    static bool MayBeNull(JsonProperty member)
    {
        // Reading a configuration ignores null for the members whose type doesn't allow it.
        var ignoresNull = member.NullValueHandling == NullValueHandling.Ignore;
        return !member.PropertyType!.IsValueType && !ignoresNull;
    }
}
