using Engine;

namespace LevelEditor.Validator;

/// <summary>An arrow as passed to the simulated features, which identify it by its number.</summary>
public sealed class RiruvUim
{
    public int id { get; init; }

    /// <summary>The indices of the arrow's cells. Only the older <see cref="LevelValidator"/> needs them.</summary>
    public List<int>? tiles { get; init; }

    public Cell direction { get; init; }

    /// <summary>The cell of the head.</summary>
    public Cell start { get; init; }
}
