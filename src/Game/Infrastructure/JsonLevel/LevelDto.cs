using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;

namespace Infrastructure.JsonLevel;

/// <summary>
/// A level as stored in its file, and as the board is saved. The names, their order and the numbers are part of the file format.
/// The index of a cell is y * XSize + x.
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
    /// <summary>The indices of the arrow's cells, beginning with the head.</summary>
    public List<int>? Indices { get; set; }

    /// <summary>
    /// The arrow's own colour in hexadecimal digits, without a "#". On the board, an arrow of the type
    /// <see cref="ColorType.Custom"/> has the configured colour at <see cref="colorIndex"/> instead.
    /// </summary>
    public string? color { get; set; }

    public ColorType colorType { get; set; }
    public int colorIndex { get; set; }
    public bool isCollected { get; set; }

    /// <summary>Whether the arrow was tapped while it was blocked.</summary>
    public bool isClicked { get; set; }
}

/// <summary>
/// A painted cell. Its colour overrides that of the arrow on it. An arrow drawn as a line takes only the colour below its tail.
/// </summary>
public sealed record ArrowPartData
{
    public Cell point { get; init; }
    public ColorType colorType { get; init; }
    public int colorIndex { get; init; }
}

public sealed class LevelFeatureDto
{
    /// <summary>The index of the feature's cell.</summary>
    public int Index { get; set; }

    public LevelFeatureType FeatureType { get; set; }

    /// <summary>The data of the feature, which depends on its type.</summary>
    public object? FeatureData { get; set; }
}

public static class LevelDtoExtensions
{
    public static Cell GetSize(this LevelDto level) => new(level.XSize, level.YSize);

    /// <summary>Returns the arrow's cells, beginning with the head, on a board of this width.</summary>
    public static Cell[] GetTiles(this ArrowDto arrow, int width) => [.. (arrow.Indices ?? []).Select(index => SaveUtility.IndexToTile(index, width))];

    /// <summary>
    /// Returns the arrow's own colour, or a transparent one if it has none. In the short forms with 3 or 4 digits, each digit is
    /// doubled.
    /// </summary>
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
