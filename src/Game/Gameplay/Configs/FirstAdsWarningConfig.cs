using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>Whether a notice announces the first interstitial advertisement.</summary>
public sealed class FirstAdsWarningConfig : ConfigWithJson<FirstAdsWarningConfig.Data>
{
    public bool Enabled => Config.Enabled;

    /// <summary>Whether players who have seen an interstitial advertisement since the last offer to remove these get no notice.</summary>
    public bool ShowOnlyForNewUsers => Config.ShowOnlyForNewUsers;

    public sealed record Data
    {
        public bool Enabled { get; init; } = true;
        public bool ShowOnlyForNewUsers { get; init; } = true;
    }
}
