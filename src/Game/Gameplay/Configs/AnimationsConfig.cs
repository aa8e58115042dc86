using System.Numerics;
using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The settings of the game's animations. Durations and delays are in seconds.</summary>
public sealed partial class AnimationsConfig : AnimationsConfigBase
{
    public WaveDotsAnimationSettings Wave { get; init; } = new();
    public CameraSettings Camera { get; init; } = new();
    public PopupAnimationsSettings PopupAnimations { get; init; } = new();
    public ArrowAnimationsSettings ArrowAnimations { get; init; } = new();
    public LivesAnimationSettings LivesAnimation { get; init; } = new();
    public required RoadMapAnimationSettings RoadMapAnimation { get; init; }
    public WinScreenAnimationSettings WinScreenAnimation { get; init; } = new();
    public BoosterAnimationSettings BoosterAnimation { get; init; } = new();
    public BlockFeatureAnimationsSettings BlockFeatureAnimation { get; init; } = new();
    public BladeFeatureAnimationsSettings BladeFeatureAnimation { get; init; } = new();
}

/// <summary>The wave that spreads over the dots of an empty board.</summary>
public sealed record WaveDotsAnimationSettings
{
    /// <summary>The width of the wave, in cells.</summary>
    public float WaveWidth { get; init; } = 7;

    public float WaveTargetScale { get; init; } = 0.5f;
    public float Duration { get; init; } = 1;
}

public sealed record CameraSettings
{
    public Vector3 CameraPositionInMenu { get; init; } = new(0, 0, -1);

    /// <summary>
    /// Maps a board's width divided by its height to the area that the camera shows, as a multiple of the board's size.
    /// </summary>
    public Curve ScalePinchCameraInMenu { get; init; } = Curve.Constant(1);
}

public sealed record PopupAnimationsSettings
{
    public float ScaleInDelay { get; init; }
    public float ScaleInDuration { get; init; } = 0.25f;
    public Curve ScaleInCurve { get; init; } = Curve.Linear;
    public float ScaleInEndValue { get; init; } = 1;

    public float ScaleOutDelay { get; init; }
    public float ScaleOutDuration { get; init; } = 0.25f;
    public Curve ScaleOutCurve { get; init; } = Curve.Linear;
    public float ScaleOutEndValue { get; init; }

    public float FadeInDelay { get; init; }
    public float FadeInDuration { get; init; } = 0.25f;
    public Curve FadeInCurve { get; init; } = Curve.Linear;
    public float FadeInEndValue { get; init; } = 1;

    public float FadeOutDelay { get; init; }
    public float FadeOutDuration { get; init; } = 0.25f;
    public Curve FadeOutCurve { get; init; } = Curve.Linear;
    public float FadeOutEndValue { get; init; }
}

/// <summary>The animation of a star that the player loses.</summary>
public sealed record LivesAnimationSettings
{
    public Curve LiveSpendCurve { get; init; } = Curve.Linear;
    public float LiveSpendDuration { get; init; } = 0.8f;
}

public sealed record WinScreenAnimationSettings
{
    public float StarShowDuration { get; init; } = 0.5f;
    public float StarShowStartDelay { get; init; } = 0.35f;

    /// <summary>The delay between one star and the next.</summary>
    public float StarShowStepDelay { get; init; } = 0.25f;

    /// <summary>The part of <see cref="StarShowDuration"/> after which the star's effect and sound start, from 0 to 1.</summary>
    public float TimeShowEffect { get; init; } = 0.5f;
    public Curve StarShowCurve { get; init; } = Curve.Linear;
    public float EmptyStarShakeDuration { get; init; } = 0.5f;
    public Curve EmptyStarShakeCurve { get; init; } = Curve.Linear;
}

/// <summary>The animation with which a booster's button draws the attention of an idle player.</summary>
public sealed record BoosterAnimationSettings
{
    public BoosterType[] PulseBoosterOrder { get; init; } = [];
    public float AttentionScaleMin { get; init; } = 0.9f;
    public float AttentionScaleMax { get; init; } = 1.15f;
    public float AttentionStartDelayWithoutClicks { get; init; } = 4;
    public float AttentionRepeatInterval { get; init; } = 6;
}
