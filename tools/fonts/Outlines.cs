using SkiaSharp;
using static BigEndian;

/// <summary>Merges the overlapping outlines in a font's glyphs.</summary>
sealed class Outlines(byte[] file)
{
    /// <summary>
    /// The tables with instructions that align a glyph's points to pixels. They don't fit the new points, and are removed.
    /// </summary>
    static readonly string[] Hints = ["fpgm", "prep", "cvt ", "gasp"];

    /// <summary>The place in the "head" table that says whether the "loca" table has numbers of four bytes instead of two.</summary>
    const int SizeOfPlaces = 51;

    readonly FontTables _tables = FontTables.Read(file);
    int _maxPoints, _maxOutlines;

    /// <summary>Returns the font with overlapping outlines merged into one.</summary>
    public byte[] Merge()
    {
        using var data = SKData.CreateCopy(file);
        using var face = SKTypeface.FromData(data);
        using var font = new SKFont(face, face.UnitsPerEm) { Hinting = SKFontHinting.None, LinearMetrics = true };
        var (shapes, places) = (new BigEndian(), new BigEndian());
        for (var glyph = 0; glyph < face.GlyphCount; glyph++)
        {
            places.Write32((uint)shapes.Length);
            using var path = font.GetGlyphPath((ushort)glyph) ?? new();
            using var simple = path.Simplify();
            if (CountOutlines(path) == CountOutlines(simple))
                shapes.Write(ShapeOf(glyph));
            else
                WriteShape(shapes, simple);
            shapes.FillUp();
        }
        places.Write32((uint)shapes.Length);
        (_tables["glyf"], _tables["loca"]) = (shapes.ToArray(), places.ToArray());
        HasLongPlaces = true;
        RaiseTo(_maxPoints, at: 6);
        RaiseTo(_maxOutlines, at: 8);
        foreach (var hints in Hints)
            _tables.Remove(hints);
        return _tables.Write();
    }

    bool HasLongPlaces
    {
        get => _tables["head"][SizeOfPlaces] == 1;
        set => _tables["head"][SizeOfPlaces] = (byte)(value ? 1 : 0);
    }

    static int CountOutlines(SKPath path) => path.ToSvgPathData().Count('M');

    ReadOnlySpan<byte> ShapeOf(int glyph) => _tables["glyf"].AsSpan()[PlaceOf(glyph)..PlaceOf(glyph + 1)];

    int PlaceOf(int glyph) => HasLongPlaces ? (int)Read32(_tables["loca"], 4 * glyph) : 2 * Read16(_tables["loca"], 2 * glyph);

    /// <summary>Raises a maximum in the "maxp" table, from which readers of the font reserve memory.</summary>
    void RaiseTo(int value, int at)
    {
        var limits = _tables["maxp"];
        value = Math.Max(value, Read16(limits, at));
        (limits[at], limits[at + 1]) = ((byte)(value >> 8), (byte)value);
    }

    void WriteShape(BigEndian shapes, SKPath path)
    {
        var outlines = ReadOutlines(path);
        var points = outlines.SelectMany(static outline => outline).ToArray();
        (_maxPoints, _maxOutlines) = (Math.Max(_maxPoints, points.Length), Math.Max(_maxOutlines, outlines.Count));
        foreach (var number in (int[])[outlines.Count, points.Min(p => p.X), points.Min(p => p.Y), points.Max(p => p.X), points.Max(p => p.Y)])
            shapes.Write16(number);
        var last = -1;
        foreach (var outline in outlines)
            shapes.Write16(last += outline.Count);
        shapes.Write16(0);
        WritePoints(shapes, points);
    }

    /// <summary>
    /// Writes a byte with flags for each point, then the horizontal distances between the points, and then the vertical ones.
    /// </summary>
    static void WritePoints(BigEndian shapes, Point[] points)
    {
        var (across, up) = (new BigEndian(), new BigEndian());
        var before = default(Point);
        foreach (var point in points)
        {
            var kind = point.IsOnLine ? 1 : 0;
            kind |= WriteStep(across, point.X - before.X, isShort: 2, isSameOrPositive: 16);
            kind |= WriteStep(up, point.Y - before.Y, isShort: 4, isSameOrPositive: 32);
            shapes.WriteByte((byte)kind);
            before = point;
        }
        shapes.Write(across.ToArray());
        shapes.Write(up.ToArray());
    }

    /// <summary>Writes a distance in the shortest form. Returns the flags that describe this form.</summary>
    static int WriteStep(BigEndian steps, int step, int isShort, int isSameOrPositive)
    {
        if (step == 0)
            return isSameOrPositive;
        if (Math.Abs(step) > 255)
        {
            steps.Write16(step);
            return 0;
        }
        steps.WriteByte((byte)Math.Abs(step));
        return step > 0 ? isShort | isSameOrPositive : isShort;
    }

    /// <summary>Returns the outlines of a path. Leaves out those with fewer than three points.</summary>
    static List<List<Point>> ReadOutlines(SKPath path)
    {
        var outlines = new List<List<Point>>();
        using var verbs = path.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move:
                    outlines.Add([Point.Of(points[0])]);
                    break;
                case SKPathVerb.Line:
                    Add(Point.Of(points[1]));
                    break;
                case SKPathVerb.Quad:
                    Add(Point.Of(points[1]) with { IsOnLine = false });
                    Add(Point.Of(points[2]));
                    break;
            }
        foreach (var outline in outlines)
            if (outline[^1] == outline[0])
                outline.RemoveAt(outline.Count - 1);
        outlines.RemoveAll(static outline => outline.Count < 3);
        foreach (var outline in outlines)
            if (!HasInkOnTheRight(outline, path))
                outline.Reverse();
        return outlines;

        void Add(Point point)
        {
            if (outlines[^1][^1] != point)
                outlines[^1].Add(point);
        }
    }

    /// <summary>
    /// Whether the filled side of an outline is on its right. Fonts need this to distinguish holes. Checks all points, as the one
    /// tested beside a corner can be on the wrong side.
    /// </summary>
    static bool HasInkOnTheRight(List<Point> outline, SKPath path)
    {
        var votes = 0;
        for (var i = 0; i < outline.Count; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Count]);
            if (!from.IsOnLine)
                continue;
            var (stepX, stepY) = (to.X - from.X, to.Y - from.Y);
            var length = MathF.Sqrt(stepX * stepX + stepY * stepY);
            var (x, y) = (from.X + stepX * 0.1f, from.Y + stepY * 0.1f);
            var (right, down) = (1.5f * stepY / length, 1.5f * stepX / length);
            votes += (path.Contains(x + right, -(y - down)) ? 1 : 0) - (path.Contains(x - right, -(y + down)) ? 1 : 0);
        }
        return votes >= 0;
    }

    /// <summary>
    /// A point of an outline in font units, with y up. A point that isn't on the line is a control point of a curve.
    /// </summary>
    readonly record struct Point(int X, int Y, bool IsOnLine)
    {
        public static Point Of(SKPoint point) => new((int)MathF.Round(point.X), -(int)MathF.Round(point.Y), IsOnLine: true);
    }
}
