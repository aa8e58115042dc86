using Engine;
using Gameplay.Level.Revedo.View;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>What a new player begins with, and which ways of showing things are switched on.</summary>
public sealed class StartConfig : ConfigWithJson<StartConfig.Data>
{
    public int StartGoldAmount => Config.StartGoldAmount;
    public int HomeScreenAvailableLevel => Config.HomeScreenAvailableLevel;
    public bool CanToggleTheme => Config.CanToggleTheme;

    /// <summary>Taken once; afterwards the player's own choice holds.</summary>
    public ColorVariant DefaultToggleTheme => Config.DefaultToggleTheme;

    public bool UseOldDarkArrowColors => Config.UseOldDarkArrowColors;

    /// <summary>Only the first tap on a blocked arrow counts.</summary>
    public bool InfinityMissedClick => Config.InfinityMissedClick;

    public bool UseCurtains => Config.UseCurtains;
    public bool UseNewWinScreen => Config.UseNewWinScreen;
    public bool UseArrowClickColor => Config.UseArrowClickColor;
    public bool UseTapEffect => Config.UseTapEffect;
    public bool SkipShowHomeScreen => Config.SkipShowHomeScreen;

    /// <summary>How many taps on arrows close the hint that one can zoom.</summary>
    public int CountClicksCloseTutor => Config.CountClicksCloseTutor;

    /// <summary>Arrows fly faster the more of them leave in a row.</summary>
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

/// <summary>How arrows are drawn, and what happens when a tapped one is blocked.</summary>
public readonly record struct ArrowViewData
{
    public ArrowViewType ArrowViewType { get; init; }
    public FeedbackViewSettings Collision { get; init; }
    public bool UseTrailEffect { get; init; }
    public bool UseDotsAnimation { get; init; }
}

/// <summary>The signs that an arrow is blocked.</summary>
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
