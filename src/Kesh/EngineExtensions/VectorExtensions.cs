using System.Numerics;
using Engine;

namespace Kesh.EngineExtensions;

/// <summary>
/// Creates vectors by changing one component, or from the components of another vector: <c>point.xz</c> is (x, z).
/// </summary>
public static class VectorExtensions
{
    extension(Vector2 vector)
    {
        public Vector3 x0y => new(vector.X, 0, vector.Y);
        public Vector3 xy0 => new(vector.X, vector.Y, 0);

        public Vector2 SetX(float x) => vector with { X = x };
        public Vector2 SetY(float y) => vector with { Y = y };
        public Vector2 AddX(float f) => vector with { X = vector.X + f };
        public Vector2 AddY(float f) => vector with { Y = vector.Y + f };
    }

    extension(Cell cell)
    {
        public Vector3 x0y => new(cell.X, 0, cell.Y);
        public Vector3 xy0 => new(cell.X, cell.Y, 0);
    }

    extension(Vector3 vector)
    {
        public Vector2 xx => new(vector.X, vector.X);
        public Vector2 xy => new(vector.X, vector.Y);
        public Vector2 xz => new(vector.X, vector.Z);
        public Vector2 yx => new(vector.Y, vector.X);
        public Vector2 yy => new(vector.Y, vector.Y);
        public Vector2 yz => new(vector.Y, vector.Z);
        public Vector2 zx => new(vector.Z, vector.X);
        public Vector2 zy => new(vector.Z, vector.Y);
        public Vector2 zz => new(vector.Z, vector.Z);

        public Vector3 SetX(float x) => vector with { X = x };
        public Vector3 SetY(float y) => vector with { Y = y };
        public Vector3 SetZ(float z) => vector with { Z = z };
        public Vector3 AddX(float f) => vector with { X = vector.X + f };
        public Vector3 AddY(float f) => vector with { Y = vector.Y + f };
        public Vector3 AddZ(float f) => vector with { Z = vector.Z + f };
        public Vector3 Mul(Vector3 u) => vector * u;
        public Vector3 Div(Vector3 u) => vector / u;
    }
}
