using System.Numerics;
using Engine;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using SkiaSharp;

namespace LevelEditor;

/// <summary>Draws previews of levels, and saves them as files for lists of levels.</summary>
public sealed class LevelRenderer(string previewsDirectory)
{
    public const string PREVIEWS_DIRECTORY = "EditorData/LevelPreviews";

    const int CellSize = 8, CellPadding = 1, LineThickness = 3, OutlineThickness = 1;
    const float OutlineDarkness = 0.35f;

    /// <summary>The value of an arrow without a colour of its own.</summary>
    const string NoColor = "00000000";

    static readonly PerGame<Dictionary<string, PixelPicture>> Cache = new();

    readonly string _previewsDirectory = previewsDirectory;

    public LevelRenderer() : this(PREVIEWS_DIRECTORY) { }

    static Dictionary<string, PixelPicture> PreviewCache => Cache.Value ??= [];

    /// <summary>
    /// Returns the saved preview of a level, or null. Reads only <see cref="PREVIEWS_DIRECTORY"/>, in the folder in which the game
    /// was started.
    /// </summary>
    public static PixelPicture? GetPreview(string levelName)
    {
        if (levelName.Length == 0)
            return null;
        if (PreviewCache.TryGetValue(levelName, out var known))
            return known;
        var file = FileOf(levelName);
        // With premultiplied colours, as Skia would choose, a reduced preview would look brighter than before it was saved.
        if (!File.Exists(file) || SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithAlphaType(SKAlphaType.Unpremul)) is not { } pixels)
            return null;
        return PreviewCache[levelName] = new(pixels);
    }

    /// <summary>Whether the saved preview is at least as new as the level's last change.</summary>
    public static bool IsNewerThan(string levelName, DateTime change) => File.GetLastWriteTimeUtc(FileOf(levelName)) >= change;

    public static void SaveTextureAsPng(PixelPicture source, string fileName, string directory)
    {
        Directory.CreateDirectory(directory);
        File.WriteAllBytes(Path.Combine(directory, $"{fileName}.png"), source.ToPng());
    }

    /// <summary>Draws and saves the preview of each level when it is enumerated.</summary>
    public IEnumerable<PixelPicture> CreatePreviews(IEnumerable<JsonGameLevelData> levels) => levels.Select(CreateLevelPreview);

    /// <summary>Draws a level's preview, and saves it under the name of the level's object if the folder allows that.</summary>
    public PixelPicture CreateLevelPreview(JsonGameLevelData level)
    {
        var picture = Render(level);
        try
        {
            SaveTextureAsPng(picture, level.Object.Name, _previewsDirectory);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A level's preview can't be saved: {error.Message}");
        }
        PreviewCache.Remove(level.Object.Name);
        return picture;
    }

    public PixelPicture Render(JsonGameLevelData level) => Render(level.jsonString);

    public PixelPicture Render(string levelJson) =>
        Render(SaveUtility.GetLevelDtoFromJson(levelJson)!, CellSize, CellPadding, LineThickness, OutlineThickness);

    /// <param name="data">The level.</param>
    /// <param name="cellSize">The side length of a cell. All lengths are in pixels.</param>
    /// <param name="cellPadding">The gap between two cells.</param>
    /// <param name="lineThickness">The thickness of an arrow without its outline.</param>
    /// <param name="outlineThickness">The thickness of the outline on each side.</param>
    public PixelPicture Render(LevelDto data, int cellSize, int cellPadding, int lineThickness, int outlineThickness)
    {
        var (step, size) = (cellSize + cellPadding, data.GetSize());
        var picture = new PixelPicture(step * size.X - cellPadding, step * size.Y - cellPadding);
        var outerThickness = lineThickness + 2 * outlineThickness;
        foreach (var arrow in data.Revedo ?? [])
        {
            Cell[] tiles = [.. (arrow.Indices ?? []).Select(index => GetTile(data, index))];
            if (tiles.Length == 0)
                continue;
            Cell[] nodes = [.. tiles.Select(tile => tile * step + new Cell(cellSize / 2, cellSize / 2))];
            var color = GetArrowColor(arrow, tiles);
            var outline = Darken(color, OutlineDarkness);
            for (var i = 0; i < nodes.Length; i++)
            {
                DrawCircle(picture, nodes[i], outlineThickness + lineThickness / 2, outline);
                DrawCircle(picture, nodes[i], lineThickness / 2, color);
                if (i == nodes.Length - 1)
                    continue;
                DrawThickLine(picture, nodes[i], nodes[i + 1], outerThickness, outline);
                DrawThickLine(picture, nodes[i], nodes[i + 1], lineThickness, color);
            }
            if (tiles is not [var head, var neck, ..])
                continue;
            var ahead = head - neck;
            DrawArrowTriangle(picture, nodes[0], ahead, length: cellSize / 2 + outlineThickness, width: 2 * (lineThickness + outlineThickness), outline);
            DrawArrowTriangle(picture, nodes[0], ahead, length: cellSize / 2, width: 2 * lineThickness, color);
        }
        return picture;
    }

    public static Cell GetTile(LevelDto level, int tileId) => SaveUtility.IndexToTile(tileId, level.XSize);

    /// <summary>Returns a random colour that isn't too dark.</summary>
    public static SKColor GetRandomColor()
    {
        const int MinBrightest = 100;
        Span<byte> channels = stackalloc byte[3];
        var bright = Chance.Range(0, channels.Length);
        for (var i = 0; i < channels.Length; i++)
            channels[i] = (byte)Chance.Range(i == bright ? MinBrightest : 0, byte.MaxValue + 1);
        return new(channels[0], channels[1], channels[2]);
    }

    static string FileOf(string levelName) => Path.Combine(PREVIEWS_DIRECTORY, $"{levelName}.png");

    static SKColor GetArrowColor(ArrowDto arrow, Cell[] tiles)
    {
        if (!string.IsNullOrEmpty(arrow.color) && arrow.color != NoColor)
            return arrow.GetColor();
        var direction = tiles is [var head, var neck, ..] ? Arrow.GetDirection(neck, head) : default;
        var color = ColorsConfig.Instance.GetArrowColor(arrow.colorType, arrow.colorIndex, direction, tiles.Length, isDarkTheme: false, useOldDarkArrowColors: false);
        return new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

        static byte ToByte(float channel) => (byte)Maths.Round(Math.Clamp(channel, 0, 1) * byte.MaxValue);
    }

    static SKColor Darken(SKColor color, float share)
    {
        return new(Darker(color.Red), Darker(color.Green), Darker(color.Blue), color.Alpha);

        byte Darker(byte channel) => (byte)(channel * (1 - share));
    }

    static void DrawThickLine(PixelPicture picture, Cell from, Cell to, int thickness, SKColor color)
    {
        var (offset, steps) = (to - from, Math.Max(Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y)));
        for (var i = 0; i <= steps; i++)
        {
            var share = steps == 0 ? 0 : (float)i / steps;
            DrawCircle(picture, new(Maths.Round(from.X + offset.X * share), Maths.Round(from.Y + offset.Y * share)), thickness / 2, color);
        }
    }

    static void DrawCircle(PixelPicture picture, Cell centre, int radius, SKColor color)
    {
        for (var y = -radius; y <= radius; y++)
            for (var x = -radius; x <= radius; x++)
                if (x * x + y * y <= radius * radius)
                    picture[centre.X + x, centre.Y + y] = color;
    }

    static void DrawArrowTriangle(PixelPicture picture, Cell at, Cell ahead, float length, float width, SKColor color)
    {
        var centre = new Vector2(at.X, at.Y);
        var direction = ahead == Cell.Zero ? Vector2.Zero : Vector2.Normalize(new(ahead.X, ahead.Y));
        var middle = centre - direction * length / 2;
        var side = new Vector2(-direction.Y, direction.X) * width / 2;
        FillTriangle(picture, centre + direction * length, middle + side, middle - side, color);
    }

    static void FillTriangle(PixelPicture picture, Vector2 a, Vector2 b, Vector2 c, SKColor color)
    {
        var (min, max) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
        for (var y = (int)MathF.Floor(min.Y); y <= MathF.Ceiling(max.Y); y++)
            for (var x = (int)MathF.Floor(min.X); x <= MathF.Ceiling(max.X); x++)
                if (PointInTriangle(new(x, y), a, b, c))
                    picture[x, y] = color;
    }

    /// <summary>Whether the point is inside the triangle, by its barycentric coordinates.</summary>
    static bool PointInTriangle(Vector2 point, Vector2 a, Vector2 b, Vector2 c)
    {
        var (toPoint, toB, toC) = (point - a, b - a, c - a);
        var area = Cross(toB, toC);
        var (ofB, ofC) = (Cross(toPoint, toC) / area, Cross(toB, toPoint) / area);
        return ofB >= 0 && ofC >= 0 && ofB + ofC <= 1;

        static float Cross(Vector2 first, Vector2 second) => first.X * second.Y - first.Y * second.X;
    }
}
