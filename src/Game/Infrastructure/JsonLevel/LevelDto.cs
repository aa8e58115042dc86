using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;

namespace Infrastructure.JsonLevel;

/// <summary>
/// A level as its file has it, and as the board is saved. Names, order and numbers are the file's. A cell's number is
/// y * XSize + x.
/// </summary>
public sealed class LevelDto
{
    public int XSize { get; set; }
    public int YSize { get; set; }
    public List<ArrowDto>? Revedo { get; set; }
    [AllowNull] public List<ArrowPartData> ArrowPartData { get; set => field = value ?? []; } = [];
    [AllowNull] public List<LevelFeatureDto> LevelFeatureData { get; set => field = value ?? []; } = [];
}

public sealed class ArrowDto
{
    /// <summary>The numbers of its cells, the head's first.</summary>
    public List<int>? Indices { get; set; }

    /// <summary>As hexadecimal digits, without a "#".</summary>
    public string? color { get; set; }

    public ColorType colorType { get; set; }
    public int colorIndex { get; set; }
    public bool isCollected { get; set; }
    public bool isClicked { get; set; }
}

/// <summary>A cell on which arrows have a colour of their own.</summary>
public sealed record ArrowPartData
{
    public Cell point { get; init; }
    public ColorType colorType { get; init; }
    public int colorIndex { get; init; }
}

public sealed class LevelFeatureDto
{
    /// <summary>The number of its cell.</summary>
    public int Index { get; set; }

    public LevelFeatureType FeatureType { get; set; }

    /// <summary>Whatever its kind needs.</summary>
    public object? FeatureData { get; set; }
}

public static class LevelDtoExtensions
{
    public static Cell GetSize(this LevelDto level) => new(level.XSize, level.YSize);

    /// <summary>The arrow's cells, the head's first, on a board of this width.</summary>
    public static Cell[] GetTiles(this ArrowDto arrow, int width) => [.. (arrow.Indices ?? []).Select(index => SaveUtility.IndexToTile(index, width))];

    /// <summary>The arrow's own colour, clear when it has none. In the short forms, each digit stands for two of its kind.</summary>
    public static Color GetColor(this ArrowDto arrow)
    {
        var digits = arrow.color ?? "";
        if (!digits.All(char.IsAsciiHexDigit))
            return Color.Clear;
        if (digits.Length is 3 or 4)
            digits = string.Concat(digits.Select(static digit => $"{digit}{digit}"));
        return Color.TryParse(digits, out var color) ? color : Color.Clear;
    }
}
