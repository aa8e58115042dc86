using Engine;
using Engine.Assets;
using Engine.Tweens;
using Look;
using Tools.Common;

namespace Gameplay.Configs;

public sealed partial class AnimationsConfig
{
    /// <summary>The length of flight that an arrow's speed curve covers, in cells.</summary>
    const float EscapeLength = 150;

    [Asset(ConfigPath.Animations)]
    static AnimationsConfig Make() => new()
    {
        FlyingResource = new() { SpawnRadius = 160, ChildCurve = Curve.Polyline(new(0, 0), new(0.5f, 0.6f), new(1, 0)) },
        // Dots have a scale of 0.2, so they grow to three times their size.
        Wave = new() { WaveTargetScale = 0.6f, WaveWidth = 4, Duration = 0.7f },
        // Shows little more than the board itself, from above its middle, so that the view hardly moves when play begins.
        Camera = new() { CameraPositionInMenu = default, ScalePinchCameraInMenu = Curve.Constant(1.01f) },
        PopupAnimations = Popups(Motion.Of("popupIn"), Motion.Of("popupOut"), Motion.Of("fade")),
        ArrowAnimations = Arrows(),
        LivesAnimation = new() { LiveSpendCurve = Curve.EaseInOut },
        RoadMapAnimation = RoadMap(Motion.Of("popupIn"), Motion.Of("popupOut")),
        WinScreenAnimation = WinScreen(Motion.Of("starIn")),
        BoosterAnimation = new() { PulseBoosterOrder = [BoosterType.Hint, BoosterType.Magnet, BoosterType.Hammer, BoosterType.Guidelines] },
        BlockFeatureAnimation = new() { ShakeEase = Ease.OutQuad, Duration = 0.12f, Vibrato = 4 },
        BladeFeatureAnimation = new() { Duration = 0.25f, Vibrato = 30 },
    };

    static PopupAnimationsSettings Popups(Motion show, Motion hide, Motion fade) => new()
    {
        ScaleInDuration = show.Seconds,
        ScaleInCurve = show.Curve,
        ScaleOutDuration = hide.Seconds,
        ScaleOutCurve = hide.Curve,
        ScaleOutEndValue = 0.94f,
        FadeInDuration = fade.Seconds,
        FadeInCurve = fade.Curve,
        FadeOutDuration = hide.Seconds,
        FadeOutCurve = hide.Curve,
    };

    static ArrowAnimationsSettings Arrows() => new()
    {
        DelayMove = DesignToken.At("motion.headDrawBack"),
        // Like an arrow shot from a bow: at full speed after two cells.
        EaseMove = Curve.Polyline(new(0, 0.35f), new(2 / EscapeLength, 1)),
        SpeedEntries = [new(Streak: 1, Speed: 20), new(3, 22), new(6, 26), new(10, 30)],
        // The same for arrows drawn as sprites, which the name misspells. These move in steps. During a flight, the milliseconds before
        // each step fall from FrameDelayFrom to FrameDelayTo.
        SprtiteSpeedEntries =
        [
            new() { Streak = 1 },
            new() { Streak = 3, FrameDelayFrom = 27, FrameDelayTo = 9 },
            new() { Streak = 6, FrameDelayFrom = 23, FrameDelayTo = 8 },
            new() { Streak = 10, FrameDelayFrom = 20, FrameDelayTo = 7 },
        ],
        StartMoveColor = DesignToken.At("color.brand.halo"),
        // 0.05 seconds, and 0.03 more for each cell.
        LockedMoveCurve = Curve.Line(0, 0.05f, EscapeLength, 0.05f + 0.03f * EscapeLength),
        // The dots light up only once, as a blocked arrow can't move again until that has ended.
        CountColorDots = 1,
        DelayBetweenColorDots = 0,
        ShakeEase = Ease.OutQuad,
        // A shorter shake would be over before the eye sees it.
        Duration = 0.12f,
        Vibrato = 4,
        LockedColor = DesignToken.At("arrow.dark.locked"),
        HintDuration = 0.25f,
        HintFade = 0.4f,
        TimeColorDots = DesignToken.At("motion.dotFlash"),
        TrailGradient = new() { Alphas = [new(0, 0.45f), new(1, 0)] },
        ParticleGradient = new() { Alphas = [new(0, 0.8f), new(1, 0)] },
    };

    static RoadMapAnimationSettings RoadMap(Motion show, Motion hide) => new()
    {
        // Short, as the player has to wait for all of these.
        TimeHideStar = 0.25f,
        TimeMoveGate = 0.5f,
        CurveMoveGate = Motion.Of("panelSlide").Curve,
        TimeFillProgress = 0.45f,
        CurveFillProgress = Curve.EaseInOut,
        TimeMoveUp = 0.45f,
        PanelShowStartDelay = 0.15f,
        PanelShowDuration = show.Seconds,
        PanelShowCurve = show.Curve,
        PanelHideDuration = hide.Seconds,
        // This curve is the panel's scale itself, from 1 to 0.
        PanelHideCurve = new(new(0, 1), new(1, 0, InSlope: -3)),
        Styles = [.. Enum.GetValues<ColorStyleType>().Select(ButtonStyle)],
        LevelSelectedView = LevelBlockPicture.Of(ColorStyleType.Normal),
        LevelHardView = LevelBlockPicture.Of(ColorStyleType.Hard),
        LevelSuperHardView = LevelBlockPicture.Of(ColorStyleType.SuperHard),
        LevelTimerView = LevelBlockPicture.Of(ColorStyleType.Blue),
        LevelReplayView = LevelBlockPicture.Done,
        LevelCompletedView = LevelBlockPicture.Done,
        LevelLockedView = LevelBlockPicture.Locked,
        FontLevelNormal = ButtonColors.Of(ColorStyleType.Normal).Ink,
        FontLevelHard = ButtonColors.Of(ColorStyleType.Hard).Ink,
        FontLevelSuperHard = ButtonColors.Of(ColorStyleType.SuperHard).Ink,
        FontLevelReplay = Theme.Text,
        FontLevelCompleted = Theme.Text,
        FontLevelLocked = Theme.Text2,
    };

    static WinScreenAnimationSettings WinScreen(Motion star) => new()
    {
        StarShowDuration = star.Seconds,
        // The star shrinks to its size, as if it came down from above.
        StarShowCurve = Scaled(star.Curve, from: 1.6f, to: 1),
        StarShowStepDelay = DesignToken.At("motion.starStep"),
        // The empty place of a star that wasn't won grows a little and returns to its size.
        EmptyStarShakeCurve = new(new(0, 1), new(0.35f, 1.12f), new(1, 1)),
    };

    /// <summary>Scales a curve that runs from 0 to 1 so that it runs between these values.</summary>
    static Curve Scaled(Curve curve, float from, float to)
    {
        var range = to - from;
        return new([.. curve.Keys.Select(key => new CurveKey(key.Time, float.Lerp(from, to, key.Value), range * key.InSlope, range * key.OutSlope))]);
    }

    static ButtonStyleData ButtonStyle(ColorStyleType style)
    {
        // Only the play button asks for Blue here, on levels that aren't hard. It has to be golden, as Normal buttons are.
        var shownStyle = style == ColorStyleType.Blue ? ColorStyleType.Normal : style;
        var colors = ButtonColors.Of(shownStyle);
        return new(style, colors.Face, colors.Lip, colors.Ink);
    }
}
