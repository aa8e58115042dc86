using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Kesh.Services;

namespace Gameplay.Level.Dots;

/// <summary>The dots below the arrows, and the conversion between cells and world positions.</summary>
public interface IDotsController : IService
{
    bool TryGetDot(Cell tile, [MaybeNullWhen(false)] out IPoolItem dot);

    /// <summary>
    /// Computes the cell at this position, which may be outside the board. Always returns true, as the grid has no end.
    /// </summary>
    bool WorldToCell(Vector3 world, out Cell cell);

    Vector3 CellToWorldCenter(Cell cell);

    float CellSize { get; }

    Transform GridRoot { get; }

    IEnumerable<SceneObject> Dots { get; }

    void ClearDots();
}
