using Engine;
using Engine.Tasks;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// Stands in the publisher's place. Nothing here leaves the machine: there are no servers, no advertisements and no money.
/// It answers as the real services do, once and in a later frame, and can be told to be slow, to refuse and to fail.
/// </summary>
public sealed class LocalPublisher
{
    const string ConfigFolder = "config";

    static readonly PerGame<LocalPublisher> Running = new();

    LocalPublisher() { }

    public static LocalPublisher Current => Running.Value ??= new();

    /// <summary>Read when the first one is asked for.</summary>
    public LocalTexts Texts => field ??= new(App.Current.Content, App.Current.Platform.Languages);

    public LocalAdvertisements Advertisements { get; } = new();
    public LocalBanner Banner { get; } = new();
    public LocalShop Shop { get; } = new();
    public EventFile Events { get; } = new();

    public PelkoKitConfig Config { get; private set; } = new();
    public PelkoKitGameConfig GameConfig { get => field ??= ReadGameConfig(); private set; }
    public PelkoKitRemoteConfig RemoteConfig { get; set; } = new();
    public EInitState State { get; private set; }

    /// <summary>How long each stage of the start takes. Without any time it is over at once.</summary>
    public float StageSeconds { get; set; }

    /// <summary>Whether the player must be asked for their consent; unknown for some. As nothing is passed on, nobody is asked.</summary>
    public bool? IsConsentNeeded { get; set; } = false;

    /// <summary>The player has bought themselves free of advertisements.</summary>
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
            Texts.Choose(language);
        GoThroughStages().Forget();
    }

    /// <summary>Reads the configuration texts again, as an author may have changed them, and tells the game.</summary>
    public void UpdateGameConfig()
    {
        GameConfig = ReadGameConfig();
        Config.remoteConfigUpdated?.Invoke();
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

    /// <summary>A file for each text, named after it.</summary>
    static PelkoKitGameConfig ReadGameConfig()
    {
        var config = new PelkoKitGameConfig();
        foreach (var text in typeof(PelkoKitGameConfig).GetProperties())
            text.SetValue(config, ReadText($"{ConfigFolder}/{text.Name}.json"));
        return config;
    }

    static string ReadText(string key)
    {
        try
        {
            return App.Current.Content.Has(key) ? App.Current.Content.ReadText(key) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{key} can't be read: {error.Message}");
            return "";
        }
    }
}
