using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Kesh.Configs;

/// <summary>A configuration that is read from a JSON text.</summary>
public interface IRemoteConfig
{
    /// <summary>The current settings.</summary>
    object Data { get; }

    JsonSerializerSettings JsonSettings { get; }

    void InitWithRemote(string? remoteConfig);

    /// <summary>
    /// Parses a text and discards the result. The first parse takes a hundred times as long as later ones, so another thread can
    /// do it in advance.
    /// </summary>
    void WarmUp(string remoteConfig);
}

/// <summary>
/// A configuration whose settings come as a JSON text at the start, and perhaps again while the game runs. A new text replaces
/// all settings.
/// </summary>
public abstract class ConfigWithJson<TData> : IRemoteConfig where TData : class, new()
{
    JsonSerializerSettings? _jsonSettings;

    /// <summary>The settings of games without a publisher's configuration. This game doesn't use them.</summary>
    public TData LocalConfig { get; init; } = new();

    /// <summary>
    /// The current settings; the defaults until a text has been parsed. An invalid text doesn't change them; an empty one resets
    /// them.
    /// </summary>
    protected TData Config { get; set; } = new();

    /// <summary>Whether <see cref="InitWithRemote"/> was called, even with a text that can't be parsed.</summary>
    protected bool HasConfig { get; private set; }

    object IRemoteConfig.Data => Config;
    JsonSerializerSettings IRemoteConfig.JsonSettings => JsonSettings;

    protected JsonSerializerSettings JsonSettings => _jsonSettings ??= Json.ForConfigurations(InitJsonConverters());

    public virtual void InitWithRemote(string? remoteConfig)
    {
        HasConfig = true;
        if (!string.IsNullOrEmpty(remoteConfig))
        {
            LoadFromJson(remoteConfig);
            return;
        }
        Log.Error($"Error: remote config {GetType().Name} is null or empty");
        Config = new();
    }

    public void WarmUp(string remoteConfig)
    {
        try
        {
            JsonConvert.DeserializeObject<TData>(remoteConfig, JsonSettings);
        }
        catch (Exception)
        {
            // The error is logged when the configuration itself reads the text.
        }
    }

    protected virtual void LoadFromJson(string jsonString)
    {
        try
        {
            Config = JsonConvert.DeserializeObject<TData>(jsonString, JsonSettings) ?? new();
        }
        // An invalid text must not prevent the other configurations from being read.
        catch (Exception error)
        {
            Log.Error($"Error reading remote config {GetType().Name}: {error.Message}");
        }
    }

    protected virtual List<JsonConverter> InitJsonConverters() =>
        [new StringEnumConverter(), new DateTimeValueConverter(), new TimespanValueConverter(), new TimeOfDayValueConverter()];
}
