using System.Numerics;

namespace Engine;

/// <summary>Comparisons, rounding and rotations that the whole game shares.</summary>
public static class Maths
{
    const float Degree = MathF.PI / 180;

    /// <summary>Whether two numbers are equal except for rounding errors.</summary>
    public static bool Near(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static bool Near(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;

    /// <summary>Rounds to the nearest whole number, and halves to the nearest even one.</summary>
    public static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    /// <summary>Returns the vector scaled to length 1, or zero if it is too short to have a direction.</summary>
    public static Vector3 Normalize(Vector3 value)
    {
        var length = value.Length();
        return length > 1e-5f ? value / length : Vector3.Zero;
    }

    /// <summary>Replaces each component that is zero by another number, to divide by the vector.</summary>
    public static Vector3 WithoutZeros(Vector3 value, float otherwise = 1) =>
        new(value.X == 0 ? otherwise : value.X, value.Y == 0 ? otherwise : value.Y, value.Z == 0 ? otherwise : value.Z);

    /// <summary>Returns the angle between two directions, in degrees; 0 if one of them is zero.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) / Degree;
    }

    /// <summary>Returns the rotation half-way between two others, on the shortest way.</summary>
    public static Quaternion HalfWay(Quaternion a, Quaternion b) => Quaternion.Lerp(a, b, 0.5f);

    /// <summary>Returns a rotation about the z axis, then x, then y, in degrees.</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Returns the angles for <see cref="FromEuler"/>, each from 0 to 360 degrees.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var sine = Math.Clamp(-m.M32, -1, 1);
        // At about 90 degrees up or down, y and z rotate about the same axis, so all of that counts as y.
        var degrees = MathF.Abs(sine) > 0.99999f
            ? new Vector3(MathF.Asin(sine), MathF.Atan2(-m.M13, m.M11), 0)
            : new Vector3(MathF.Asin(sine), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        degrees /= Degree;
        return new(Positive(degrees.X), Positive(degrees.Y), Positive(degrees.Z));

        static float Positive(float angle) => angle < 0 ? angle + 360 : angle;
    }

    /// <summary>
    /// Returns the rotation whose z axis is <paramref name="forward"/> and whose y axis is as
    /// close to <paramref name="up"/> as possible.
    /// </summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3? up = null)
    {
        var z = Normalize(forward);
        if (z == Vector3.Zero)
            return Quaternion.Identity;
        var x = Normalize(Vector3.Cross(up ?? Vector3.UnitY, z));
        // Without a usable up vector, any axis will do that isn't parallel to the forward one.
        if (x == Vector3.Zero)
            x = Normalize(Vector3.Cross(MathF.Abs(z.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
