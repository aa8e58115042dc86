using SkiaSharp;
using static BigEndian;

/// <summary>Merges the overlapping outlines in a font's glyphs.</summary>
sealed class Outlines(byte[] file)
{
    /// <summary>
    /// The tables with instructions that align a glyph's points to pixels. They don't fit the new points, and are removed.
    /// </summary>
    static readonly string[] Hints = ["fpgm", "prep", "cvt ", "gasp"];

    /// <summary>
    /// The index of the byte in the "head" table that says whether the "loca" table, which locates the glyphs, has numbers of four
    /// bytes instead of two.
    /// </summary>
    const int LongPlacesAt = 51;

    /// <summary>The indices of the greatest numbers of points and outlines in the "maxp" table.</summary>
    const int MaxPointsAt = 6, MaxOutlinesAt = 8;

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
            if (HasOverlaps(path))
            {
                using var merged = path.Simplify();
                WriteShape(shapes, merged);
            }
            else
                shapes.Write(ShapeOf(glyph));
            shapes.FillUp();
        }
        places.Write32((uint)shapes.Length);
        (_tables["glyf"], _tables["loca"]) = (shapes.ToArray(), places.ToArray());
        HasLongPlaces = true;
        RaiseTo(_maxPoints, MaxPointsAt);
        RaiseTo(_maxOutlines, MaxOutlinesAt);
        foreach (var hints in Hints)
            _tables.Remove(hints);
        return _tables.Write();
    }

    bool HasLongPlaces
    {
        get => _tables["head"][LongPlacesAt] == 1;
        set => _tables["head"][LongPlacesAt] = (byte)(value ? 1 : 0);
    }

    /// <summary>
    /// Whether the outlines of a glyph overlap, each other or themselves, by more than the rounding of their points can cause.
    /// </summary>
    static bool HasOverlaps(SKPath path)
    {
        const float RoundingUnits = 2;
        // Unlike the usual way to fill a path, even-odd leaves out the areas that are covered twice.
        using var withoutOverlaps = new SKPath(path) { FillType = SKPathFillType.EvenOdd };
        using var overlaps = path.Op(withoutOverlaps, SKPathOp.Difference);
        return MathF.Min(overlaps.Bounds.Width, overlaps.Bounds.Height) > RoundingUnits;
    }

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
        var lastPoint = -1;
        foreach (var outline in outlines)
            shapes.Write16(lastPoint += outline.Count);
        const int InstructionBytes = 0;
        shapes.Write16(InstructionBytes);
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
    /// <param name="isShort">The flag for a distance of one byte, without its sign.</param>
    /// <param name="isSameOrPositive">The flag for no distance at all, or with the other flag, for a positive one.</param>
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
            // The outlines of these fonts have no other curves than quadratic ones.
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
    /// Whether the filled side of an outline is on its right. Fonts need this to distinguish holes. Each part of the outline has a
    /// vote, as a test close to a corner can be wrong.
    /// </summary>
    static bool HasInkOnTheRight(List<Point> outline, SKPath path)
    {
        // Tests near the start of each part, as a curve soon leaves the line to its control point.
        const float ShareAlong = 0.1f, UnitsBeside = 1.5f;
        var votes = 0;
        for (var i = 0; i < outline.Count; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Count]);
            if (!from.IsOnLine)
                continue;
            var (stepX, stepY) = (to.X - from.X, to.Y - from.Y);
            var length = MathF.Sqrt(stepX * stepX + stepY * stepY);
            var (x, y) = (from.X + stepX * ShareAlong, from.Y + stepY * ShareAlong);
            var (right, down) = (UnitsBeside * stepY / length, UnitsBeside * stepX / length);
            // The path's y points down, unlike that of the points.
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
