using System.Numerics;
using Engine;
using Engine.Tweens;

namespace Common;

/// <summary>Lets the tongues of a flame flicker around their initial positions. The game has no such flame yet.</summary>
public sealed class FireAnimation(params FireAnimation.Entry[] entries) : Component
{
    (Vector3 Position, Vector3 Scale)[]? _recorded;

    /// <param name="RotationOffset">The largest rotation to either side, in degrees.</param>
    /// <param name="Time">The seconds from one random position to the next.</param>
    public sealed record Entry(Transform Pivot, Vector2 PositionOffsetMin, Vector2 PositionOffsetMax, Vector3 ScaleOffset, float RotationOffset, float Time);

    protected override void OnEnabled()
    {
        _recorded ??= Array.ConvertAll(entries, static entry => (entry.Pivot.LocalPosition, entry.Pivot.LocalScale));
        for (var i = 0; i < entries.Length; i++)
            Flicker(i);
    }

    protected override void OnDisabled() => Tween.EndAll(this);

    void Flicker(int index)
    {
        var (pivot, min, max, spread, turn, seconds) = entries[index];
        var (position, scale) = _recorded![index];
        position += new Vector3(Chance.Range(min.X, max.X), Chance.Range(min.Y, max.Y), 0);
        scale += new Vector3(Chance.Range(-spread.X, spread.X), Chance.Range(-spread.Y, spread.Y), Chance.Range(-spread.Z, spread.Z));
        new TweenSequence()
            .Append(pivot.TweenLocalPosition(position, seconds).Ease(Ease.Linear))
            .Join(pivot.TweenScale(scale, seconds).Ease(Ease.Linear))
            .Join(pivot.TweenLocalRotation(Maths.FromEuler(new(0, 0, Chance.Range(-turn, turn))), seconds).Ease(Ease.Linear))
            .Target(this).OnComplete(() => Flicker(index));
    }
}
