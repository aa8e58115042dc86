using Engine;

namespace LevelEditor.Validator;

/// <summary>An arrow as the simulated features know it: they tell arrows apart by their number.</summary>
public sealed class RiruvUim
{
    public int id { get; init; }
    public List<int>? tiles { get; init; }
    public Cell direction { get; init; }

    /// <summary>The head's cell.</summary>
    public Cell start { get; init; }
}
