namespace Gameplay.Configs;

/// <summary>How a revive can be paid.</summary>
public enum ViewVariants { OnlyGold, OnlyAd, All }

static class ReviveLists
{
    /// <summary>What holds for the revive with this index. The last entry holds for all that follow.</summary>
    public static T At<T>(this T[] list, int reviveCount) where T : struct =>
        list.Length == 0 ? default : list[Math.Clamp(reviveCount, 0, list.Length - 1)];
}
