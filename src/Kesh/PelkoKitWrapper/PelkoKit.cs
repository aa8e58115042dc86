using System.Runtime.CompilerServices;
using Engine;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;

namespace PelkoKitWrapper;

/// <summary>
/// The publisher's services: advertisements, purchases, configurations, localised texts and reports. They call back on the main
/// thread, once and in a later frame.
/// </summary>
public static partial class PelkoKit
{
    /// <summary>The key of the text with the address of the support page. Without that text there is no such page.</summary>
    public const string SupportAddressKey = "Support.Address";

    /// <summary>The key of the text with the address of the game's page in a store. Without that text, players aren't asked to rate it.</summary>
    public const string StorePageKey = "Rate.Address";

    /// <summary>The identifier of a device that is anonymous to advertisers.</summary>
    public const string NoIdentifier = "00000000-0000-0000-0000-000000000000";

    internal const string LanguageKey = "PelkoKitWrapper.AppLanguage";

    static LocalPublisher Publisher => LocalPublisher.Current;

    /// <summary>The progress of the services' start, from 0 to 1.</summary>
    public static float initializedProgress => (int)Publisher.State / (float)EInitState.Done;

    public static string BuildVersion => typeof(PelkoKit).Assembly.GetName().Version!.ToString(fieldCount: 3);

    public static PelkoKitConfig config => Publisher.Config;
    public static PelkoKitGameConfig gameConfig => Publisher.GameConfig;
    public static PelkoKitRemoteConfig remoteConfig => Publisher.RemoteConfig;
    public static PelkoKitRuntimeInfo runtimeInfo { get; } = new(BuildVersion, NoIdentifier);

    /// <summary>The language that the player has chosen instead of the system's; null if there is none.</summary>
    internal static PelkoKitLanguage? StoredLanguage
    {
        get => App.Current.Store.Has(LanguageKey) ? (PelkoKitLanguage)App.Current.Store.GetInt(LanguageKey) : null;
        set => App.Current.Store.SetInt(LanguageKey, (int)value!);
    }

    /// <summary>
    /// Starts the services. They are ready when <see cref="GetInitState"/> returns <see cref="EInitState.Done"/>.
    /// </summary>
    public static void init(PelkoKitConfig config) => Publisher.Start(config);

    public static EInitState GetInitState() => Publisher.State;

    /// <summary>Whether the player has bought the removal of advertisements.</summary>
    public static bool isPremium() => Publisher.IsPremium;

    public static void enablePremium() => Publisher.IsPremium = true;
    public static void disablePremium() => Publisher.IsPremium = false;

    /// <inheritdoc cref="LocalShop.RestorePremium"/>
    public static void restorePremium() => Publisher.Shop.RestorePremium();

    /// <summary>Whether the player must consent before data is passed on; null if that is unknown.</summary>
    public static bool? isGdprApplicable() => Publisher.IsConsentNeeded;

    public static void revokeGdprConsent() => Report("consent_revoked");

    /// <summary>Opens the support page, and returns its answer, which is always empty.</summary>
    public static string OpenSupportPage(string extra)
    {
        Report("support_page", ("extra", extra));
        App.Current.OpenPage(Publisher.Texts.Get(SupportAddressKey));
        return "";
    }

    /// <summary>Returns whether the player was asked for a rating, which is never the case here.</summary>
    public static bool showRateAppPopup()
    {
        Report("rate_app");
        return false;
    }

    /// <summary>
    /// Reports the number of stars that the player has given in the game's own popup; 0 if they closed it. Always returns true.
    /// </summary>
    public static bool showCustomRateAppPopup(int rating)
    {
        Report("rate_app", ("rating", rating));
        return true;
    }

    public static bool hasLocalizedMessage(string key) => Publisher.Texts.Has(key);

    public static string getLocalizedString(string key, params object[] values) =>
        values.Length == 0 ? Publisher.Texts.Get(key) : string.Format(Publisher.Texts.Get(key), values);

    public static PelkoKitLanguage getCurrentLanguage() => (PelkoKitLanguage)Publisher.Texts.Language;

    /// <summary>The two-letter code of the current language.</summary>
    public static string GetFullCurrentLanguage() => Publisher.Texts.LanguageCode;

    /// <summary>Changes the language. Returns false if there are no texts in it.</summary>
    public static bool overrideSystemLanguage(PelkoKitLanguage language)
    {
        if (!Publisher.Texts.Choose((AppLanguage)language))
            return false;
        StoredLanguage = language;
        return true;
    }

    public static void changeLanguage(string code, Action? onChanged = null)
    {
        if (Languages.Of(code) is { } language)
            overrideSystemLanguage((PelkoKitLanguage)language);
        Answer().Forget();

        async Task Answer()
        {
            await Wait.Frame();
            onChanged?.Invoke();
        }
    }

    /// <summary>
    /// Returns the answer of a service, in the next frame or later. If the service throws or is cancelled, logs the error and returns
    /// <paramref name="failure"/>, because the game waits for an answer.
    /// </summary>
    static async Task<T> Ask<T>(Func<Task<T>> service, T failure, [CallerMemberName] string request = "")
    {
        var frame = Time.Frame;
        var answer = failure;
        try
        {
            answer = await service();
        }
        catch (Exception error)
        {
            Log.Error(error, request);
        }
        if (Time.Frame == frame)
            await Wait.Frame();
        return answer;
    }
}
