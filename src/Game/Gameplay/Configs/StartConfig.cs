using Engine;
using Gameplay.Level.Revedo.View;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The gold and theme of new players, and the switches for visual options.</summary>
public sealed class StartConfig : ConfigWithJson<StartConfig.Data>
{
    public int StartGoldAmount => Config.StartGoldAmount;

    /// <summary>The first level before which the home screen is shown.</summary>
    public int HomeScreenAvailableLevel => Config.HomeScreenAvailableLevel;

    public bool CanToggleTheme => Config.CanToggleTheme;

    /// <summary>The theme at the first start; afterwards the player's choice applies.</summary>
    public ColorVariant DefaultToggleTheme => Config.DefaultToggleTheme;

    /// <summary>Whether arrows have the dark theme's earlier colours. This has no effect, as the game has no such colours.</summary>
    public bool UseOldDarkArrowColors => Config.UseOldDarkArrowColors;

    /// <summary>Whether only the first tap on each blocked arrow costs the player something.</summary>
    public bool InfinityMissedClick => Config.InfinityMissedClick;

    /// <summary>Whether the board fades out towards the panels around it.</summary>
    public bool UseCurtains => Config.UseCurtains;
    public bool UseNewWinScreen => Config.UseNewWinScreen;
    public bool UseArrowClickColor => Config.UseArrowClickColor;
    public bool UseTapEffect => Config.UseTapEffect;

    /// <summary>Whether levels follow each other without the home screen. This has no effect if the road map is enabled.</summary>
    public bool SkipShowHomeScreen => Config.SkipShowHomeScreen;

    /// <summary>The number of taps on arrows that closes the tutorial about zooming.</summary>
    public int CountClicksCloseTutor => Config.CountClicksCloseTutor;

    /// <summary>Whether arrows fly faster the longer the streak is.</summary>
    public bool UseRiruvUtreakAcceleration => Config.UseRiruvUtreakAcceleration;

    public ArrowViewType ArrowViewType => Config.ArrowViewData.ArrowViewType;
    public FeedbackViewSettings Collision => Config.ArrowViewData.Collision;
    public bool UseTrailEffect => Config.ArrowViewData.UseTrailEffect;
    public bool UseDotsAnimation => Config.ArrowViewData.UseDotsAnimation;

    public sealed record Data
    {
        [Limits(0)] public int StartGoldAmount { get; init; }
        public int HomeScreenAvailableLevel { get; init; } = 4;
        public bool CanToggleTheme { get; init; }
        public ColorVariant DefaultToggleTheme { get; init; }
        public bool UseOldDarkArrowColors { get; init; }
        public bool InfinityMissedClick { get; init; } = true;
        public bool UseCurtains { get; init; } = true;
        public bool UseNewWinScreen { get; init; }
        public bool UseArrowClickColor { get; init; }
        public bool UseTapEffect { get; init; }
        public bool SkipShowHomeScreen { get; init; }
        public int CountClicksCloseTutor { get; init; } = 3;
        public ArrowViewData ArrowViewData { get; init; }
        public bool UseRiruvUtreakAcceleration { get; init; }
    }
}

public enum ColorVariant { Dark, Light }

/// <summary>How arrows are drawn, and which effects they have.</summary>
public readonly record struct ArrowViewData
{
    public ArrowViewType ArrowViewType { get; init; }
    public FeedbackViewSettings Collision { get; init; }
    public bool UseTrailEffect { get; init; }
    public bool UseDotsAnimation { get; init; }
}

/// <summary>
/// The effects that show that a tapped arrow is blocked. The numbers must stay the same, as configurations can contain them.
/// </summary>
[Flags]
public enum FeedbackViewSettings
{
    Nothing = 0,
    ParticleEffect = 1 << 0,
    ColorBlink = 1 << 4,
    Shake = 1 << 8,
    Haptic = 1 << 12,
    ScreenFlash = 1 << 16,
    All = ParticleEffect | ColorBlink | Shake | Haptic | ScreenFlash,
}
