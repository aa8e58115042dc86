namespace PelkoKitWrapper;

/// <summary>
/// The application's identifiers for the publisher's services, most of which are needed only on phones. Keys and secrets are set by
/// a build, never in the code.
/// </summary>
public static class PelkoKitApp
{
    public const bool notificationsEnabled = false;
    public const bool purchasesEnabled = true;

    public const string APP_NAME_CHINA_IOS = "";
    public const string APP_NAME_IOS = "";
    public const string APP_BUNDLE_CHINA_IOS = "";
    public const string APP_BUNDLE_IOS = "";
    public const string PROMO_KEY_IOS = "";

    public const string AD_INTERSTITIAL = "ad_interstitial";
    public const string AD_REWARDED = "ad_rewarded";

    public static string APP_KEY_IOS { get; set; } = "";
    public static string APP_SECRET_IOS { get; set; } = "";
    public static string APP_KEY_ANDROID { get; set; } = "";
    public static string APP_SECRET_ANDROID { get; set; } = "";
}
