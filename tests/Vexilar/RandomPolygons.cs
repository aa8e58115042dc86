using System.Numerics;
using SkiaSharp;
using static Quillon.Vexilar.VexilarArrowUtilities.EarClipping;

namespace VexilarTests;

/// <summary>Creates random polygons with random holes. None of their edges touch.</summary>
sealed class RandomPolygons(int seed, bool onWholeNumbers)
{
    const int Size = 24, HoleSize = 6, Tries = 12;

    readonly Random _random = new(seed);

    public (List<ColoredVertex> Border, List<List<ColoredVertex>> Holes) Next(int maxHoles)
    {
        var border = Make(_random.Next(4, 13), Size, Vector2.Zero);
        var holes = new List<List<ColoredVertex>>();
        for (var i = 0; i < Tries * maxHoles && holes.Count < maxHoles; i++)
        {
            var hole = Make(_random.Next(3, 6), HoleSize, new(_random.Next(Size - HoleSize), _random.Next(Size - HoleSize)));
            if (!IsInside(hole[0].position, border) || holes.Any(other => IsInside(hole[0].position, other) || IsInside(other[0].position, hole)))
                continue;
            if (holes.Append(border).Any(other => Touch(hole, other)))
                continue;
            holes.Add(hole);
        }
        // Holes are clockwise, unlike the border.
        holes.ForEach(static hole => hole.Reverse());
        return (border, holes);
    }

    /// <summary>Returns the signed area, which is positive for a counterclockwise polygon.</summary>
    public static double AreaOf(List<ColoredVertex> polygon)
    {
        var area = 0.0;
        for (var i = 0; i < polygon.Count; i++)
        {
            var (a, b) = (polygon[i].position, polygon[(i + 1) % polygon.Count].position);
            area += ((double)a.X * b.Y - (double)b.X * a.Y) / 2;
        }
        return area;
    }

    /// <summary>
    /// Creates a polygon from random points: reverses the part between two crossing edges until no edges cross.
    /// </summary>
    List<ColoredVertex> Make(int corners, int size, Vector2 from)
    {
        while (true)
        {
            List<ColoredVertex> polygon = [.. Enumerable.Range(0, corners).Select(_ => new ColoredVertex(new(from + NextPoint(size), 0), SKColors.White))];
            for (var tries = 0; tries < 100 && Untangle(polygon); tries++) { }
            if (Untangle(polygon) || Math.Abs(AreaOf(polygon)) < 1)
                continue;
            if (AreaOf(polygon) < 0)
                polygon.Reverse();
            return polygon;
        }
    }

    Vector2 NextPoint(int size) => onWholeNumbers
        ? new(_random.Next(size + 1), _random.Next(size + 1))
        : new Vector2(_random.NextSingle(), _random.NextSingle()) * size;

    /// <summary>Reverses the part between the first two edges that cross. Returns false if none do.</summary>
    static bool Untangle(List<ColoredVertex> polygon)
    {
        var count = polygon.Count;
        for (var i = 0; i < count; i++)
            for (var j = i + 1; j < count; j++)
            {
                var (a, b) = (polygon[i].position, polygon[(i + 1) % count].position);
                var (c, d) = (polygon[j].position, polygon[(j + 1) % count].position);
                // Neighbouring edges always touch in their common corner, so they only cross if they lie on each other.
                var areCrossing = j == i + 1 ? FoldsBack(corner: j)
                    : (j + 1) % count == i ? FoldsBack(corner: i)
                    : Touch(a, b, c, d);
                if (!areCrossing)
                    continue;
                // This doesn't help where the polygon folds back. Make then replaces it after 100 tries.
                polygon.Reverse(i + 1, j - i);
                return true;
            }
        return false;

        // Whether the polygon turns straight back at this corner.
        bool FoldsBack(int corner)
        {
            var (a, b, c) = (polygon[(corner + count - 1) % count].position, polygon[corner].position, polygon[(corner + 1) % count].position);
            return Side(a, b, c) == 0 && Vector3.Dot(b - a, c - b) <= 0;
        }
    }

    static bool Touch(List<ColoredVertex> a, List<ColoredVertex> b)
    {
        for (var i = 0; i < a.Count; i++)
            for (var j = 0; j < b.Count; j++)
                if (Touch(a[i].position, a[(i + 1) % a.Count].position, b[j].position, b[(j + 1) % b.Count].position))
                    return true;
        return false;
    }

    static bool Touch(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (Math.Max(a.X, b.X) < Math.Min(c.X, d.X) || Math.Max(c.X, d.X) < Math.Min(a.X, b.X)
            || Math.Max(a.Y, b.Y) < Math.Min(c.Y, d.Y) || Math.Max(c.Y, d.Y) < Math.Min(a.Y, b.Y))
            return false;
        return Side(a, b, c) * Side(a, b, d) <= 0 && Side(c, d, a) * Side(c, d, b) <= 0;
    }

    /// <summary>Returns 1 if c is to the left of the line from a to b, -1 if it is to the right, and 0 if it is on it.</summary>
    static int Side(Vector3 a, Vector3 b, Vector3 c) =>
        Math.Sign(((double)b.X - a.X) * ((double)c.Y - a.Y) - ((double)b.Y - a.Y) * ((double)c.X - a.X));

    static bool IsInside(Vector3 point, List<ColoredVertex> polygon)
    {
        var isInside = false;
        for (var i = 0; i < polygon.Count; i++)
        {
            var (a, b) = (polygon[i].position, polygon[(i + 1) % polygon.Count].position);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                isInside = !isInside;
        }
        return isInside;
    }
}
