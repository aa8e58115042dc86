namespace Services.Ads;

/// <summary>
/// Offers to remove the advertisements, at certain moments. There is no such offer yet. Each call tells when the player is
/// through with it, also when nothing was shown.
/// </summary>
public static class NoAdsService
{
    public static void ShowNoAdsStart(Action finished) => finished();
    public static void ShowNoAdsAfterInter(Action finished) => finished();
    public static void ShowNoAdsAfterLoadLevel(Action finished) => finished();
}
