using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>
/// Reads and writes records as JSON. Its rules define file formats, so files of all earlier versions must stay readable.
/// <para>Public fields and properties are written, and members with a <see cref="JsonPropertyAttribute"/>, but no computed
/// properties. When a record is read, missing values keep what the constructor has set, and unknown ones are ignored. Names match
/// regardless of case if there is no exact match. Lists are replaced, not extended.</para>
/// </summary>
public static class Json
{
    static readonly RecordResolver Resolver = new();
    static readonly ConfigurationResolver ResolverForConfigurations = new();
    static readonly JsonSerializerSettings Default = With(Resolver, []);

    /// <summary>Writes compact JSON with enumerations as numbers, for levels, saved progress and analytics.</summary>
    public static string Write(object? value) => JsonConvert.SerializeObject(value, Default);

    /// <summary>Writes JSON like <see cref="Write"/>, but indented, as the save service stores its records.</summary>
    public static string WriteIndented(object? value) => JsonConvert.SerializeObject(value, Formatting.Indented, Default);

    /// <summary>
    /// Reads the output of <see cref="Write"/> or <see cref="WriteIndented"/>. Returns the
    /// default value for an empty text or "null".
    /// </summary>
    /// <exception cref="JsonException">The text is malformed, or a value in it doesn't fit the record.</exception>
    public static T? Read<T>(string text) => text.Length == 0 ? default : JsonConvert.DeserializeObject<T>(text, Default);

    /// <inheritdoc cref="Read{T}"/>
    public static object? Read(string text, Type type) => JsonConvert.DeserializeObject(text, type, Default);

    /// <summary>
    /// Returns the settings for reading configurations, whose types have their own converters; the first one that fits is used.
    /// As people write these files, a null for a text, list or record that can't be null counts as missing. For a number or in a list, it
    /// is an error.
    /// </summary>
    public static JsonSerializerSettings ForConfigurations(IList<JsonConverter> converters) => With(ResolverForConfigurations, converters);

    static JsonSerializerSettings With(IContractResolver resolver, IList<JsonConverter> converters) => new()
    {
        ContractResolver = resolver,
        Converters = converters,
        // A string that looks like a date stays a string unless the property is a date.
        DateParseHandling = DateParseHandling.None,
    };

    class RecordResolver : DefaultContractResolver
    {
        protected override List<MemberInfo> GetSerializableMembers(Type type)
        {
            var members = base.GetSerializableMembers(type);
            members.RemoveAll(member => member is PropertyInfo property && IsComputed(property));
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

        /// <summary>Whether a property has no setter and no <see cref="JsonPropertyAttribute"/>, and is neither automatic nor of an anonymous type.</summary>
        static bool IsComputed(PropertyInfo property) =>
            property.SetMethod is null
            && !property.IsDefined(typeof(JsonPropertyAttribute))
            && !property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            && !property.DeclaringType!.IsDefined(typeof(CompilerGeneratedAttribute));
    }

    /// <summary>Keeps the property's initial value if the one that is read is out of limits.</summary>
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
            if (!property.PropertyType!.IsValueType && NullabilityOf(member) == NullabilityState.NotNull)
                property.NullValueHandling = NullValueHandling.Ignore;
            return property;
        }

        protected override JsonArrayContract CreateArrayContract(Type type)
        {
            var contract = base.CreateArrayContract(type);
            contract.ItemConverter = new ItemConverter();
            return contract;
        }

        NullabilityState NullabilityOf(MemberInfo member)
        {
            // Several threads may read JSON at once, and this is the only part that isn't thread-safe.
            lock (_nullability)
                return (member is PropertyInfo property ? _nullability.Create(property) : _nullability.Create((FieldInfo)member)).WriteState;
        }
    }

    /// <summary>Reads an item of a list, and throws if it is null.</summary>
    sealed class ItemConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => true;

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
            reader.TokenType == JsonToken.Null
                ? throw new JsonSerializationException($"\"{reader.Path}\" is null")
                : serializer.Deserialize(reader, type);

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
