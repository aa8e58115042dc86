using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

public sealed partial class BladeFeatureView : AbstractLevelFeatureView
{
    // The names of the animator's signals.
    const string Rotate = "Rotate", Rest = "Rest", Heat = "Heat", Cool = "Cool";

    /// <summary>The angles at which blades can start, as shares of a turn.</summary>
    static readonly float[] StartAngles = [0.1f, 0.2f, 0.3f, 0.4f, 0.6f, 0.7f, 0.8f];

    readonly HashSet<Arrow> _activeRiruvu = [];
    Tween? _rotationSpeedTween;

    public override LevelFeatureType FeatureType => LevelFeatureType.Blade;

    static BladeFeatureAnimationsSettings Settings => Data.Configs.Animations.BladeFeatureAnimation;

    public void PlayBladingSound() => PlaySound("BladeHitEffect");

    /// <summary>
    /// Adds an arrow that is being cut, or removes one that is gone. The blade glows and turns faster while there are any.
    /// </summary>
    public void SetHeatBlade(Arrow? arrow, bool state, Color color)
    {
        if (arrow is null)
            return;
        var hasChanged = state ? _activeRiruvu.Add(arrow) : _activeRiruvu.Remove(arrow);
        // Several arrows can be cut at once. Only the first and the last of them change the blade.
        var isFirstOrLast = _activeRiruvu.Count == (state ? 1 : 0);
        if (!hasChanged || !isFirstOrLast)
            return;
        _animator.Signal(state ? Heat : Cool);
        SetRotationSpeedFactor(state ? Settings.ShredRotationSpeedFactor : Settings.IdleRotationSpeedFactor, instant: false, state);
        if (state)
            _featureAnimation.PlayInteractionFx(arrow.direction, color).Forget();
    }

    /// <summary>Sets the rotation speed, in turns per second.</summary>
    /// <param name="state">Whether the blade speeds up, which takes less time than slowing down.</param>
    public void SetRotationSpeedFactor(float factor, bool instant, bool state)
    {
        var target = factor * (Settings.Clockwise ? -1 : 1);
        _rotationSpeedTween?.End();
        if (instant)
            _turn.Speed = target;
        else
            _rotationSpeedTween = Tween
                .Float(() => _turn.Speed, value => _turn.Speed = value, target, state ? Settings.SpeedUpDuration : Settings.SlowDownDuration)
                .Ease(Ease.OutCubic).LinkTo(this);
    }

    public void SetRotationOffset() => _turn.Share = StartAngles[Chance.Range(0, StartAngles.Length)];

    public void SetRotation(bool state) => _animator.Signal(state ? Rotate : Rest);

    /// <summary>
    /// Forgets the arrows that the view was cutting when it went back to the pool, and starts at a random speed and angle, so
    /// that no two blades turn alike.
    /// </summary>
    protected override void OnEnabled()
    {
        _activeRiruvu.Clear();
        SetRotationSpeedFactor(Settings.IdleRotationSpeedFactor + Chance.Range(0.04f, 0.08f), instant: true, state: false);
        SetRotationOffset();
    }

    protected override void ConstructBody() => SetRotation(true);
}
