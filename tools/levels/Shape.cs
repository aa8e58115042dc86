using Engine;

namespace LevelMaker;

/// <summary>
/// The outline of a board, and its colours. As a text it has a letter for each cell, the upper row first: "." stays empty, "*"
/// may have any colour, the others are colours that arrows never leave.
/// </summary>
public sealed class Shape
{
    public const char Empty = '.', AnyColour = '*';

    readonly char[] _cells;

    Shape(Cell size, char[] cells) => (Size, _cells) = (size, cells);

    public Cell Size { get; }

    public bool HasColours => !_cells.Contains(AnyColour);

    public char this[int cell] => _cells[cell];

    /// <summary>The cell in the same place of the other half.</summary>
    public static int Mirror(int cell, int width) => cell + width - 1 - 2 * (cell % width);

    public static Shape Rectangle(Cell size) => new(size, [.. Enumerable.Repeat(AnyColour, size.X * size.Y)]);

    /// <exception cref="InvalidDataException">The text is no shape. The message names the file, the line and the reason.</exception>
    public static Shape Read(string path)
    {
        var lines = File.ReadAllLines(path);
        foreach (var (number, line) in lines.Index())
            if (line.Length != lines[0].Length || line.Any(letter => letter is not (Empty or AnyColour) && !Palette.Has(letter)))
                throw new InvalidDataException($"{path}, line {number + 1}: a row has as many letters as the first, and each is one of {Empty}{AnyColour}{Palette.Letters}");
        return new(new(lines[0].Length, lines.Length), [.. lines.Reverse().SelectMany(static line => line)]);
    }
}
