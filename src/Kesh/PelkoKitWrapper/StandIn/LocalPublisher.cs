using Engine;
using Engine.Assets;
using Engine.Tasks;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// Simulates the publisher's services on this machine, without servers, real advertisements or payments. Like the real ones, it
/// calls back once and in a later frame. It can be made to respond slowly, to refuse and to fail.
/// </summary>
public sealed class LocalPublisher
{
    const string ConfigFolder = "config";

    static readonly PerGame<LocalPublisher> Running = new();

    LocalPublisher() { }

    public static LocalPublisher Current => Running.Value ??= new();

    /// <summary>The localised texts, read at the first access.</summary>
    public LocalTexts Texts => field ??= new(App.Current.Content, App.Current.Platform.Languages);

    public LocalAdvertisements Advertisements { get; } = new();
    public LocalBanner Banner { get; } = new();
    public LocalShop Shop { get; } = new();
    public EventFile Events { get; } = new();

    public PelkoKitConfig Config { get; private set; } = new();
    public PelkoKitGameConfig GameConfig { get => field ??= ReadGameConfig(App.Current.Content); private set; }
    public PelkoKitRemoteConfig RemoteConfig { get; set; } = new();

    /// <summary>The last completed stage of the start.</summary>
    public EInitState State { get; private set; }

    /// <summary>The duration of each stage of the start; 0 to finish immediately.</summary>
    public float StageSeconds { get; set; }

    /// <summary>
    /// Whether the player must consent before data is passed on; null if that is unknown. Here nothing is passed on, so no
    /// consent is needed.
    /// </summary>
    public bool? IsConsentNeeded { get; set; } = false;

    /// <summary>Whether the player has bought the removal of advertisements.</summary>
    public bool IsPremium
    {
        get => Shop.IsPremium;
        set
        {
            Shop.IsPremium = value;
            if (value)
                Banner.Hide();
        }
    }

    public void Start(PelkoKitConfig config)
    {
        Config = config;
        if (config.overrideSystemLanguage is { } language)
            Texts.Choose((AppLanguage)language);
        GoThroughStages().Forget();
    }

    /// <summary>Gives the game new configuration texts while it runs.</summary>
    public void UpdateGameConfig(PelkoKitGameConfig texts)
    {
        GameConfig = texts;
        Config.remoteConfigUpdated?.Invoke();
    }

    /// <summary>Reads each configuration text from the file that has the name of its property.</summary>
    public static PelkoKitGameConfig ReadGameConfig(ContentFolder content)
    {
        var config = new PelkoKitGameConfig();
        foreach (var text in typeof(PelkoKitGameConfig).GetProperties())
            text.SetValue(config, ReadText(content, $"{ConfigFolder}/{text.Name}.json"));
        return config;
    }

    async Task GoThroughStages()
    {
        for (var state = EInitState.Platform; state <= EInitState.Done; state++)
        {
            if (StageSeconds > 0)
                await Wait.RealSeconds(StageSeconds);
            State = state;
        }
    }

    static string ReadText(ContentFolder content, string key)
    {
        try
        {
            return content.Has(key) ? content.ReadText(key) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{key} can't be read: {error.Message}");
            return "";
        }
    }
}
