using System.Numerics;

namespace Engine;

/// <summary>Comparisons, rounding and rotations as every part of the game understands them.</summary>
public static class Maths
{
    const float Degree = MathF.PI / 180;

    /// <summary>Equal but for the last digits.</summary>
    public static bool Near(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static bool Near(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;

    /// <summary>The nearest whole number, halves to the even one.</summary>
    public static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    /// <summary>Length 1, or zero where there is no direction to speak of.</summary>
    public static Vector3 Normalize(Vector3 value)
    {
        var length = value.Length();
        return length > 1e-5f ? value / length : Vector3.Zero;
    }

    /// <summary>The same, with another number in place of each that is zero.</summary>
    public static Vector3 WithoutZeros(Vector3 value, float otherwise = 1) =>
        new(value.X == 0 ? otherwise : value.X, value.Y == 0 ? otherwise : value.Y, value.Z == 0 ? otherwise : value.Z);

    /// <summary>Between two directions, in degrees; 0 when one of them is none.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) / Degree;
    }

    /// <summary>The middle of the shortest turn from one rotation to the other.</summary>
    public static Quaternion HalfWay(Quaternion a, Quaternion b) => Quaternion.Lerp(a, b, 0.5f);

    /// <summary>Turns about z, then x, then y, in degrees.</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 ToEuler(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var sine = Math.Clamp(-m.M32, -1, 1);
        var degrees = MathF.Abs(sine) > 0.99999f
            ? new Vector3(MathF.Asin(sine), MathF.Atan2(-m.M13, m.M11), 0)
            : new Vector3(MathF.Asin(sine), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        degrees /= Degree;
        return new(Positive(degrees.X), Positive(degrees.Y), Positive(degrees.Z));

        static float Positive(float angle) => angle < 0 ? angle + 360 : angle;
    }

    /// <summary>The rotation whose z axis is <paramref name="forward"/> and whose y axis is as near to <paramref name="up"/> as can be.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3? up = null)
    {
        var z = Normalize(forward);
        if (z == Vector3.Zero)
            return Quaternion.Identity;
        var x = Normalize(Vector3.Cross(up ?? Vector3.UnitY, z));
        if (x == Vector3.Zero)
            x = Normalize(Vector3.Cross(MathF.Abs(z.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
