namespace Gameplay.Configs;

/// <summary>The ways in which a revive can be paid for.</summary>
public enum ViewVariants { OnlyGold, OnlyAd, All }

static class ReviveLists
{
    /// <summary>Returns the entry for the revive with this index; the last entry also applies to all later revives.</summary>
    public static T AtOrLast<T>(this T[] list, int reviveCount) where T : struct =>
        list.Length == 0 ? default : list[Math.Clamp(reviveCount, 0, list.Length - 1)];
}
