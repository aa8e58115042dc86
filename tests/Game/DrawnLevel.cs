using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Newtonsoft.Json.Linq;

namespace GameTests;

/// <summary>
/// Creates levels from text drawings. Each arrow is a letter, with a capital for its head; the letters begin at A and leave none
/// out. A digit is a block that needs this many arrows, "*" a blade, and "┐┌└┘" are pipes. The last line is the lowest row.
/// </summary>
static class DrawnLevel
{
    static readonly Cell[] Steps = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    public static LevelDto Parse(string drawing)
    {
        var cells = new Dictionary<Cell, char>();
        var lines = drawing.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        foreach (var (y, line) in lines.Reverse().Index())
            foreach (var (x, sign) in line.Index())
                cells[new(x, y)] = sign;
        var size = new Cell(lines[0].Length, lines.Length);
        var heads = cells.Where(cell => char.IsAsciiLetterUpper(cell.Value)).OrderBy(cell => cell.Value);
        var features = cells.Where(cell => !char.IsAsciiLetter(cell.Value) && cell.Value != '.');
        return new()
        {
            XSize = size.X,
            YSize = size.Y,
            Revedo = [.. heads.Select(head => new ArrowDto { Indices = Follow(head.Key, cells, size.X) })],
            LevelFeatureData = [.. features.Select(feature => FeatureAt(SaveUtility.TileToIdx(feature.Key, size.X), feature.Value))],
        };
    }

    /// <summary>Taps the arrows with these letters, one after another.</summary>
    public static void Tap(this IVuzuroVoriviveru board, string letters)
    {
        foreach (var letter in letters)
            board.Revedo[letter - 'A'].OnClick();
    }

    static List<int> Follow(Cell head, Dictionary<Cell, char> cells, int width)
    {
        var body = char.ToLowerInvariant(cells[head]);
        var tiles = new List<Cell>();
        Cell? next = head;
        while (next is { } tile)
        {
            tiles.Add(tile);
            Cell[] continuations = [.. Steps.Select(step => tile + step).Where(cell => cells.GetValueOrDefault(cell) == body && !tiles.Contains(cell))];
            next = continuations.Length > 0 ? continuations[0] : null;
        }
        return [.. tiles.Select(tile => SaveUtility.TileToIdx(tile, width))];
    }

    static LevelFeatureDto FeatureAt(int index, char sign) => sign switch
    {
        '*' => new() { Index = index, FeatureType = LevelFeatureType.Blade },
        >= '0' and <= '9' => new() { Index = index, FeatureType = LevelFeatureType.Block, FeatureData = JObject.FromObject(new BlockFeatureData { Value = sign - '0', CurrentValue = sign - '0' }) },
        '┐' or '┌' or '└' or '┘' => new() { Index = index, FeatureType = LevelFeatureType.Pipe, FeatureData = JObject.FromObject(new PipeFeatureData { RotationType = (PipeFeatureData.Type)("┐┌└┘".IndexOf(sign) * 90) }) },
        _ => throw new ArgumentOutOfRangeException(nameof(sign), sign, "Nothing is drawn like that"),
    };
}
