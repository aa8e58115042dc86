using Engine;
using Kesh.Configs;

namespace PelkoWinStreak.Data;

/// <summary>The settings of the win streak, which counts levels won in a row.</summary>
public sealed class WinStreakConfig : ConfigWithJson<WinStreakConfig.Data>
{
    public bool Enabled => Config.Enabled;
    public int UnlockLevel => Config.UnlockLevel;
    public int MaxValue => Config.MaxValue;
    public ViewType OnWinView => Config.OnWinView;

    public sealed record Data
    {
        public bool Enabled { get; init; } = true;
        public int UnlockLevel { get; init; } = 5;
        [Limits(1)] public int MaxValue { get; init; } = 9999;
        public ViewType OnWinView { get; init; }
    }
}

/// <summary>Whether the streak is shown on a screen of its own after a win, or within the win screen.</summary>
public enum ViewType { FullScreen, Widget }
