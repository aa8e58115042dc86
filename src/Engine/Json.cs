using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>
/// How records look as JSON. These are file formats: what was written once is read for ever.
/// <para>A record is written with its public fields and properties and with what is marked <see cref="JsonPropertyAttribute"/>,
/// but without what it only works out. When it is read, what the text leaves out keeps the value that the constructor gave;
/// what the record doesn't know is ignored; names match in any case if not exactly; lists are replaced, never joined.</para>
/// </summary>
public static class Json
{
    static readonly RecordResolver Resolver = new();
    static readonly JsonSerializerSettings Default = ForConfigurations([]);

    /// <summary>Levels, saved progress, analytics: compact, enumerations as numbers.</summary>
    public static string Write(object? value) => JsonConvert.SerializeObject(value, Default);

    /// <summary>The same over several lines, as the save service keeps its records.</summary>
    public static string WriteIndented(object? value) => JsonConvert.SerializeObject(value, Formatting.Indented, Default);

    /// <summary>Reads what the two above have written. Nothing comes of an empty text and of "null".</summary>
    /// <exception cref="JsonException">The text is malformed, or a value in it doesn't fit the record.</exception>
    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, Default);

    /// <summary>Configurations have values of their own, each with its converter; the first that fits is taken.</summary>
    public static JsonSerializerSettings ForConfigurations(IList<JsonConverter> converters) => new()
    {
        ContractResolver = Resolver,
        Converters = converters,
        // A text that looks like a date stays the text that it is, unless it goes into a date.
        DateParseHandling = DateParseHandling.None,
    };

    sealed class RecordResolver : DefaultContractResolver
    {
        protected override List<MemberInfo> GetSerializableMembers(Type type)
        {
            var members = base.GetSerializableMembers(type);
            members.RemoveAll(member => member is PropertyInfo property && IsWorkedOut(property));
            return members;
        }

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, serialization);
            if (property.Writable)
                property.ObjectCreationHandling ??= ObjectCreationHandling.Replace;
            return property;
        }

        static bool IsWorkedOut(PropertyInfo property) =>
            property.SetMethod is null
            && !property.IsDefined(typeof(JsonPropertyAttribute))
            && !property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            && !property.DeclaringType!.IsDefined(typeof(CompilerGeneratedAttribute));
    }
}
