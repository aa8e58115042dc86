using Engine;

namespace LevelMaker;

/// <summary>
/// The outline of a board and the colours of its cells. In its text form, each cell is a letter, with the top row first: "."
/// stays empty, "*" can have any colour, and each other letter is a colour. Arrows never cross from one colour to another.
/// </summary>
public sealed class Shape
{
    public const char Empty = '.', AnyColour = '*';

    readonly char[] _cells;

    Shape(Cell size, char[] cells) => (Size, _cells) = (size, cells);

    public Cell Size { get; }

    /// <summary>Whether the shape defines the colour of every cell that isn't empty.</summary>
    public bool HasColours => !_cells.Contains(AnyColour);

    public char this[int cell] => _cells[cell];

    /// <summary>Returns the index of the cell mirrored left to right.</summary>
    public static int Mirror(int cell, int width) => cell + width - 1 - 2 * (cell % width);

    public static Shape Rectangle(Cell size) => new(size, [.. Enumerable.Repeat(AnyColour, size.X * size.Y)]);

    /// <exception cref="InvalidDataException">
    /// The text isn't a shape. The message names the file, the line and the reason.
    /// </exception>
    public static Shape Read(string path)
    {
        var lines = File.ReadAllLines(path);
        foreach (var (number, line) in lines.Index())
            if (line.Length != lines[0].Length || line.Any(letter => letter is not (Empty or AnyColour) && !Palette.Has(letter)))
                throw new InvalidDataException($"{path}, line {number + 1}: a row has as many letters as the first, and each is one of {Empty}{AnyColour}{Palette.Letters}");
        // Cells are numbered from the bottom row on.
        return new(new(lines[0].Length, lines.Length), [.. lines.Reverse().SelectMany(static line => line)]);
    }
}
