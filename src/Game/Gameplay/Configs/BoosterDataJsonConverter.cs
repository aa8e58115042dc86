using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gameplay.Configs;

/// <summary>
/// Reads and writes the boosters' configuration. The "Type" of a booster selects the class that it is read as. Boosters that
/// can't be read are logged and left out.
/// </summary>
public sealed class BoosterDataJsonConverter : JsonConverter<BoostersConfig.Data>
{
    public override BoostersConfig.Data ReadJson(
        JsonReader reader, Type objectType, BoostersConfig.Data? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var root = JObject.Load(reader);
        var items = root["Boosters"] as JArray ?? throw new JsonSerializationException("\"Boosters\" is no list");
        var infiniteMoves = root["InfiniteMovesData"] as JObject;
        return new(ReadBoosters(items), ParseUseNewVisual(root["UseNewVisual"]))
        {
            InfiniteMovesData = infiniteMoves?.ToObject<BoostersConfig.InfiniteMovesData>(serializer) ?? new(),
        };
    }

    public override void WriteJson(JsonWriter writer, BoostersConfig.Data? value, JsonSerializer serializer)
    {
        writer.WriteStartObject();
        writer.WritePropertyName("Boosters");
        serializer.Serialize(writer, value!.Boosters);
        writer.WritePropertyName("UseNewVisual");
        writer.WriteValue(value.UseNewVisual);
        writer.WritePropertyName("InfiniteMovesData");
        serializer.Serialize(writer, value.InfiniteMovesData);
        writer.WriteEndObject();
    }

    /// <summary>Reads the flag, which older configurations hold as a number, a string or an array.</summary>
    public static bool ParseUseNewVisual(JToken? token) => token?.Type switch
    {
        JTokenType.Boolean => (bool)token,
        JTokenType.Integer => (long)token != 0,
        JTokenType.String => bool.TryParse((string?)token, out var value) && value,
        JTokenType.Array => token.First is { Type: JTokenType.Boolean } first && (bool)first,
        _ => false,
    };

    static BoostersConfig.BoosterData[] ReadBoosters(JArray items)
    {
        var boosters = new List<BoostersConfig.BoosterData>();
        foreach (var item in items)
            try
            {
                boosters.Add(ReadBooster(item));
            }
            catch (Exception error)
            {
                Log.Warning($"[BOOSTER]: Can't deserialize BoosterData: \n{item}");
                Log.Warning(error.ToString());
            }
        return [.. boosters];
    }

    // A booster consists of numbers and flags, which need none of the converters of the surrounding configuration.
    static BoostersConfig.BoosterData ReadBooster(JToken item) => (BoostersConfig.BoosterData)Json.Read(item.ToString(), ClassOf(item))!;

    /// <summary>Returns the class that a booster's JSON is read as.</summary>
    internal static Type ClassOf(JToken item)
    {
        var type = item["Type"] ?? throw new JsonSerializationException("\"Type\" is missing");
        return type.ToObject<BoosterType>() switch
        {
            BoosterType.Hint => typeof(HintBoosterData),
            BoosterType.Guidelines => typeof(GuidelinesBoosterData),
            BoosterType.Hammer => typeof(HammerBoosterData),
            BoosterType.Magnet => typeof(MagnetBoosterData),
            _ => throw new JsonSerializationException("Invalid type information in JSON string"),
        };
    }
}
