using Engine;
using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Configs;

/// <summary>The pictures, colours and animations of the road map. Durations and delays are in seconds.</summary>
public sealed record RoadMapAnimationSettings
{
    // The move of the map to the next stage, and the line that extends to the next level.
    public float TimeMoveUp { get; init; } = 0.7f;
    public float TimeFillProgress { get; init; } = 0.7f;
    public Curve CurveFillProgress { get; init; } = Curve.Linear;

    // The gate at the end of a stage: its star shrinks, then its halves move apart.
    public float TimeHideStar { get; init; } = 0.5f;
    public Curve CurveHideStar { get; init; } = Curve.EaseInOut;
    public float TimeMoveGate { get; init; } = 0.75f;
    public Curve CurveMoveGate { get; init; } = Curve.Linear;

    // The panel that announces a completed stage. It stays for TimeShowPanel between its appearance and its disappearance.
    public float TimeShowPanel { get; init; } = 1;
    public float PanelShowDuration { get; init; } = 0.5f;
    public float PanelShowStartDelay { get; init; } = 0.35f;
    public Curve PanelShowCurve { get; init; } = Curve.Linear;
    public float PanelHideDuration { get; init; } = 0.5f;
    public float PanelHideStartDelay { get; init; } = 0.35f;
    public Curve PanelHideCurve { get; init; } = Curve.Linear;

    /// <summary>The colours of buttons with a <see cref="ButtonStyleComponent"/>, by style.</summary>
    public required ButtonStyleData[] Styles { get; init; }

    // The picture of a level's block, by the state of the level.
    public required Picture LevelSelectedView { get; init; }
    public required Picture LevelLockedView { get; init; }
    public required Picture LevelCompletedView { get; init; }
    public required Picture LevelHardView { get; init; }
    public required Picture LevelSuperHardView { get; init; }
    public required Picture LevelTimerView { get; init; }
    public required Picture LevelReplayView { get; init; }

    // The colour of the number on a level's block, by the state of the level.
    public required ThemeColor FontLevelNormal { get; init; }
    public required ThemeColor FontLevelHard { get; init; }
    public required ThemeColor FontLevelSuperHard { get; init; }
    public required ThemeColor FontLevelCompleted { get; init; }
    public required ThemeColor FontLevelLocked { get; init; }
    public required ThemeColor FontLevelReplay { get; init; }

    /// <summary>Returns the colours of a style, or those of the first one if it is missing.</summary>
    public ButtonStyleData GetStyleDataByType(ColorStyleType style) => Array.Find(Styles, data => data.Style == style) ?? Styles[0];
}

public sealed record ButtonStyleData(ColorStyleType Style, Color NormalColor, Color ShadowColor, Color TextColor);
