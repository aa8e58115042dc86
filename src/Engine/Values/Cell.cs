using Newtonsoft.Json;

namespace Engine;

/// <summary>A position on a grid, or the offset between two positions.</summary>
public readonly record struct Cell([property: JsonProperty("x")] int X, [property: JsonProperty("y")] int Y)
{
    public static readonly Cell Zero = default;

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);
    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);
    public static Cell operator -(Cell a) => new(-a.X, -a.Y);
    public static Cell operator *(Cell a, int factor) => new(a.X * factor, a.Y * factor);

    public override string ToString() => $"({X}, {Y})";
}
