using Engine;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;

namespace PelkoKitWrapper;

/// <summary>
/// The publisher's services: advertisements, purchases, configuration and localised texts, reports. Their answers come on
/// the main thread, each once and in a later frame.
/// </summary>
public static partial class PelkoKit
{
    /// <summary>The key of the text with the address of the support page. Without that text there is no such page.</summary>
    public const string SupportAddressKey = "Support.Address";

    /// <summary>Stands for a device that advertisers can't tell from others.</summary>
    public const string NoIdentifier = "00000000-0000-0000-0000-000000000000";

    internal const string LanguageKey = "PelkoKitWrapper.AppLanguage";

    static LocalPublisher Publisher => LocalPublisher.Current;

    /// <summary>From 0 to 1.</summary>
    public static float initializedProgress => (int)Publisher.State / (float)EInitState.Done;

    public static string BuildVersion => typeof(PelkoKit).Assembly.GetName().Version!.ToString(fieldCount: 3);

    public static PelkoKitConfig config => Publisher.Config;
    public static PelkoKitGameConfig gameConfig => Publisher.GameConfig;
    public static PelkoKitRemoteConfig remoteConfig => Publisher.RemoteConfig;
    public static PelkoKitRuntimeInfo runtimeInfo { get; } = new(BuildVersion, NoIdentifier);

    /// <summary>The language that the player has chosen in place of the system's.</summary>
    internal static PelkoKitLanguage? StoredLanguage
    {
        get => App.Current.Store.Has(LanguageKey) ? (PelkoKitLanguage)App.Current.Store.GetInt(LanguageKey) : null;
        set => App.Current.Store.SetInt(LanguageKey, (int)value!);
    }

    /// <summary>Starts the services. They are ready when the state says so.</summary>
    public static void init(PelkoKitConfig config) => Publisher.Start(config);

    public static EInitState GetInitState() => Publisher.State;

    /// <summary>No advertisements for this player.</summary>
    public static bool isPremium() => Publisher.IsPremium;

    public static void enablePremium() => Publisher.IsPremium = true;
    public static void disablePremium() => Publisher.IsPremium = false;

    /// <summary>None as long as it isn't known.</summary>
    public static bool? isGdprApplicable() => Publisher.IsConsentNeeded;

    public static void revokeGdprConsent() => Report("consent_revoked");

    /// <summary>Gives the answer of the page, which is always empty.</summary>
    public static string OpenSupportPage(string extra)
    {
        Report("support_page", ("extra", extra));
        App.Current.OpenPage(Publisher.Texts.Get(SupportAddressKey));
        return "";
    }

    /// <summary>Whether the player was asked.</summary>
    public static bool showRateAppPopup()
    {
        Report("rate_app");
        return false;
    }

    /// <summary>Takes the stars that the player has given in the game's own popup; 0 when they closed it.</summary>
    public static bool showCustomRateAppPopup(int rating)
    {
        Report("rate_app", ("rating", rating));
        return true;
    }

    public static bool hasLocalizedMessage(string key) => Publisher.Texts.Has(key);

    public static string getLocalizedString(string key, params object[] values) =>
        values.Length == 0 ? Publisher.Texts.Get(key) : string.Format(Publisher.Texts.Get(key), values);

    public static PelkoKitLanguage getCurrentLanguage() => Publisher.Texts.Language;

    /// <summary>Of two letters.</summary>
    public static string GetFullCurrentLanguage() => Publisher.Texts.LanguageCode;

    /// <summary>False when there are no texts in this language.</summary>
    public static bool overrideSystemLanguage(PelkoKitLanguage language)
    {
        if (!Publisher.Texts.Choose(language))
            return false;
        StoredLanguage = language;
        return true;
    }

    public static void changeLanguage(string code, Action? onChanged = null)
    {
        overrideSystemLanguage(LocalTexts.LanguageOf(code));
        Answer().Forget();

        async Task Answer()
        {
            await Wait.Frame();
            onChanged?.Invoke();
        }
    }
}
