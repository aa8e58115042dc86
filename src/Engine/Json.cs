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
    static readonly ConfigurationResolver ResolverForConfigurations = new();
    static readonly JsonSerializerSettings Default = With(Resolver, []);

    /// <summary>Levels, saved progress, analytics: compact, enumerations as numbers.</summary>
    public static string Write(object? value) => JsonConvert.SerializeObject(value, Default);

    /// <summary>The same over several lines, as the save service keeps its records.</summary>
    public static string WriteIndented(object? value) => JsonConvert.SerializeObject(value, Formatting.Indented, Default);

    /// <summary>Reads what the two above have written. Nothing comes of an empty text and of "null".</summary>
    /// <exception cref="JsonException">The text is malformed, or a value in it doesn't fit the record.</exception>
    public static T? Read<T>(string text) => text.Length == 0 ? default : JsonConvert.DeserializeObject<T>(text, Default);

    /// <inheritdoc cref="Read{T}"/>
    public static object? Read(string text, Type type) => JsonConvert.DeserializeObject(text, type, Default);

    /// <summary>
    /// Configurations have values of their own, each with its converter; the first that fits is taken. As people write them,
    /// nothing gets into a record that it can't do without: a null there counts as left out, and in a list it is an error.
    /// </summary>
    public static JsonSerializerSettings ForConfigurations(IList<JsonConverter> converters) => With(ResolverForConfigurations, converters);

    static JsonSerializerSettings With(IContractResolver resolver, IList<JsonConverter> converters) => new()
    {
        ContractResolver = resolver,
        Converters = converters,
        // A text that looks like a date stays the text that it is, unless it goes into a date.
        DateParseHandling = DateParseHandling.None,
    };

    class RecordResolver : DefaultContractResolver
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
            if (member.GetCustomAttribute<LimitsAttribute>() is { } limits)
                property.ValueProvider = new LimitedValue(property.ValueProvider!, limits);
            return property;
        }

        static bool IsWorkedOut(PropertyInfo property) =>
            property.SetMethod is null
            && !property.IsDefined(typeof(JsonPropertyAttribute))
            && !property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            && !property.DeclaringType!.IsDefined(typeof(CompilerGeneratedAttribute));
    }

    /// <summary>Keeps what the record was made with when the text goes beyond the limits.</summary>
    sealed class LimitedValue(IValueProvider member, LimitsAttribute limits) : IValueProvider
    {
        public object? GetValue(object target) => member.GetValue(target);

        public void SetValue(object target, object? value)
        {
            if (limits.Allow(value))
                member.SetValue(target, value);
        }
    }

    sealed class ConfigurationResolver : RecordResolver
    {
        readonly NullabilityInfoContext _nullability = new();

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, serialization);
            if (!property.PropertyType!.IsValueType && StateOf(member) == NullabilityState.NotNull)
                property.NullValueHandling = NullValueHandling.Ignore;
            return property;
        }

        protected override JsonArrayContract CreateArrayContract(Type type)
        {
            var contract = base.CreateArrayContract(type);
            contract.ItemConverter = new ItemConverter();
            return contract;
        }

        NullabilityState StateOf(MemberInfo member)
        {
            // Texts may be read on several threads; this is the only part that minds.
            lock (_nullability)
                return (member is PropertyInfo property ? _nullability.Create(property) : _nullability.Create((FieldInfo)member)).WriteState;
        }
    }

    sealed class ItemConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => true;

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
            reader.TokenType == JsonToken.Null
                ? throw new JsonSerializationException($"Nothing stands at \"{reader.Path}\"")
                : serializer.Deserialize(reader, type);

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
