using System.Numerics;

namespace Engine.Tweens;

/// <summary>The offsets of a shaken object from its place: swings that get smaller and end at zero.</summary>
sealed class Swings
{
    readonly Vector3[] _turns;

    /// <summary>Leaves the first and the last turning point at zero.</summary>
    Swings(float count) => _turns = new Vector3[Math.Max(2, (int)count) + 1];

    public static Swings AtRandom(Vector3 strength, float count, float randomness)
    {
        var swings = new Swings(count);
        // 1 for each axis on which the object is shaken, and 0 for the others.
        var axes = new Vector3(Math.Abs(Math.Sign(strength.X)), Math.Abs(Math.Sign(strength.Y)), Math.Abs(Math.Sign(strength.Z)));
        var direction = Maths.Normalize(RandomPoint() * axes);
        for (var i = 1; i < swings._turns.Length - 1; i++)
        {
            swings._turns[i] = direction * strength * swings.Fading(i);
            // The next swing goes the other way, and deviates by the randomness, which is in degrees.
            direction = Maths.Normalize(RandomPoint() * axes * (randomness / 180) - direction);
        }
        return swings;

        static Vector3 RandomPoint() => new(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
    }

    public static Swings ToAndFro(Vector3 first, float count, float elasticity)
    {
        var swings = new Swings(count);
        for (var i = 1; i < swings._turns.Length - 1; i++)
            swings._turns[i] = first * swings.Fading(i) * (i % 2 == 1 ? 1 : -elasticity);
        return swings;
    }

    public Vector3 At(float share)
    {
        var place = Math.Clamp(share, 0, 1) * (_turns.Length - 1);
        var turn = Math.Min((int)place, _turns.Length - 2);
        return Vector3.Lerp(_turns[turn], _turns[turn + 1], (1 - MathF.Cos((place - turn) * MathF.PI)) / 2);
    }

    /// <summary>Returns the size of a swing as a share of the first one's.</summary>
    float Fading(int turn) => 1 - (turn - 1f) / (_turns.Length - 2);
}
