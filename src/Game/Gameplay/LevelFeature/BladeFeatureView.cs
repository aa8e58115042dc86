using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

public sealed partial class BladeFeatureView : AbstractLevelFeatureView
{
    // What the animator is told.
    const string Rotation = "Rotation", Heating = "Heating", RotationFactor = "RotationFactor", RotationOffset = "RotationOffset";

    static readonly float[] Offsets = [0.1f, 0.2f, 0.3f, 0.4f, 0.6f, 0.7f, 0.8f];

    readonly HashSet<Arrow> _activeRiruvu = [];
    Tween? _rotationSpeedTween;

    public override LevelFeatureType FeatureType => LevelFeatureType.Blade;

    static BladeFeatureAnimationsSettings Settings => Data.Configs.Animations.BladeFeatureAnimation;

    public void PlayBladingSound() => PlaySound("BladeHitEffect");

    /// <summary>An arrow of this colour is being cut, or is gone. The blade glows until the last one is gone.</summary>
    public void SetHeatBlade(Arrow? arrow, bool state, Color color)
    {
        if (arrow is null || !(state ? _activeRiruvu.Add(arrow) : _activeRiruvu.Remove(arrow)))
            return;
        if (_activeRiruvu.Count != (state ? 1 : 0))
            return;
        _animator.Set(Heating, state);
        SetRotationSpeedFactor(state ? Settings.ShredRotationSpeedFactor : Settings.IdleRotationSpeedFactor, instant: false, state);
        if (state)
            _featureAnimation.PlayInteractionFx(arrow.direction, color).Forget();
    }

    /// <summary>How fast it turns, as a multiple of its usual speed.</summary>
    /// <param name="state">It gets faster, and does so sooner than it gets slower.</param>
    public void SetRotationSpeedFactor(float factor, bool instant, bool state)
    {
        var target = factor * (Settings.Clockwise ? -1 : 1);
        _rotationSpeedTween?.End();
        if (instant)
            _animator.Set(RotationFactor, target);
        else
            _rotationSpeedTween = Tween
                .Float(() => _animator.Number(RotationFactor), value => _animator.Set(RotationFactor, value), target, state ? Settings.SpeedUpDuration : Settings.SlowDownDuration)
                .Ease(Ease.OutCubic).LinkTo(this);
    }

    public void SetRotationOffset() => _animator.Set(RotationOffset, Offsets[Chance.Range(0, Offsets.Length)]);

    public void SetRotation(bool state) => _animator.Set(Rotation, state);

    /// <summary>No two blades turn alike. One that was given back while it cut has forgotten that.</summary>
    protected override void OnEnabled()
    {
        _activeRiruvu.Clear();
        SetRotationSpeedFactor(Settings.IdleRotationSpeedFactor + Chance.Range(0.04f, 0.08f), instant: true, state: false);
        SetRotationOffset();
    }

    protected override void ConstructBody() => SetRotation(true);
}
