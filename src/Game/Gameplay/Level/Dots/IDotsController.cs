using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Kesh.Services;

namespace Gameplay.Level.Dots;

/// <summary>The dots under the arrows, and the way between cells and the world.</summary>
public interface IDotsController : IService
{
    bool TryGetDot(Cell tile, [MaybeNullWhen(false)] out IPoolItem dot);

    /// <summary>The cell whose middle is nearest; it may lie outside the board.</summary>
    bool WorldToCell(Vector3 world, out Cell cell);

    Vector3 CellToWorldCenter(Cell cell);

    float CellSize { get; }

    Transform GridRoot { get; }

    IEnumerable<SceneObject> Dots { get; }

    void ClearDots();
}
