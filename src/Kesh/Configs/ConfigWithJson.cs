using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Kesh.Configs;

/// <summary>A configuration that is read from a JSON text.</summary>
public interface IRemoteConfig
{
    /// <summary>The record that the getters read.</summary>
    object Data { get; }

    JsonSerializerSettings JsonSettings { get; }

    void InitWithRemote(string? remoteConfig);

    /// <summary>
    /// Reads a text as the configuration would, and forgets it. The first time takes a hundred times as long as the next
    /// ones, so another thread may do it ahead.
    /// </summary>
    void WarmUp(string remoteConfig);
}

/// <summary>
/// A configuration whose settings come as a JSON text, at the start and perhaps again while the game runs. A new text
/// replaces the whole record, never parts of it.
/// </summary>
public abstract class ConfigWithJson<TData> : IRemoteConfig where TData : class, new()
{
    JsonSerializerSettings? _jsonSettings;

    /// <summary>The record that the asset itself was made with; the game doesn't read it.</summary>
    public TData LocalConfig { get; init; } = new();

    /// <summary>The record that the getters read. It holds the defaults until a text can be read.</summary>
    protected TData Config { get; set; } = new();

    /// <summary>Whether a text was handed over yet, readable or not.</summary>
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
            // The configuration itself reports it when it reads the text.
        }
    }

    protected virtual void LoadFromJson(string jsonString)
    {
        try
        {
            Config = JsonConvert.DeserializeObject<TData>(jsonString, JsonSettings) ?? new();
        }
        // One broken text must not keep the other configurations from reading theirs.
        catch (Exception error)
        {
            Log.Error($"Error reading remote config {GetType().Name}: {error.Message}");
        }
    }

    protected virtual List<JsonConverter> InitJsonConverters() =>
        [new StringEnumConverter(), new DateTimeValueConverter(), new TimespanValueConverter(), new TimeOfDayValueConverter()];
}
