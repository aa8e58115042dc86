using System.Collections;
using Engine;

namespace Gameplay.Level.Revedo;

/// <summary>
/// The path of a tapped arrow, from the cell in front of its head to where it leaves the board or is stopped. If that first cell
/// already stops the arrow, the path begins on the arrow's own cell.
/// </summary>
public sealed class ArrowPath(Arrow arrow) : IEnumerable<ArrowPath.Step>
{
    readonly List<Step> _steps = [];

    /// <summary>A cell of the path, and the direction in which the arrow leaves it.</summary>
    public readonly record struct Step(Cell Tile, Arrow.Direction Direction);

    public Arrow Arrow { get; } = arrow;

    /// <summary>Whether the arrow is blocked on this path.</summary>
    public bool Locked { get; private set; }

    public ArrowCollision Collision { get; private set; } = new(arrow);

    public int Length => _steps.Count;
    public bool IsValid => Length > 0;

    public Step First => _steps[0];
    public Step Last => _steps[^1];
    public Cell FromTile => First.Tile;
    public Cell ToTile => Last.Tile;

    public Step this[int index] => _steps[index];

    public Cell GetTile(int index) => _steps[index].Tile;

    public Arrow.Direction GetDirection(int index) => _steps[index].Direction;

    public ArrowPath SetState(bool locked)
    {
        Locked = locked;
        return this;
    }

    public ArrowPath SetCollision(ArrowCollision collision)
    {
        Collision = collision;
        return this;
    }

    public void AddStep(Cell tile, Arrow.Direction direction) => _steps.Add(new(tile, direction));

    /// <summary>Inserts a step at this index.</summary>
    public void SetStep(int index, Cell tile, Arrow.Direction direction) => _steps.Insert(index, new(tile, direction));

    /// <summary>Removes all steps on this cell.</summary>
    public void RemoveStep(Cell tile) => _steps.RemoveAll(step => step.Tile == tile);

    public bool Contains(Cell tile) => IndexOf(tile) >= 0;

    /// <summary>Returns the length from the first cell to the last, in cells.</summary>
    public float CalculateTotalDistance() => CalculateDistance(_steps.Count - 1);

    /// <summary>Returns the length from the first cell to this one, or to the last one if the path doesn't contain it.</summary>
    public float CalculateDistanceUntil(Cell position)
    {
        var index = IndexOf(position);
        return CalculateDistance(index < 0 ? _steps.Count - 1 : index);
    }

    public IEnumerator<Step> GetEnumerator() => _steps.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int IndexOf(Cell tile) => _steps.FindIndex(step => step.Tile == tile);

    float CalculateDistance(int lastStep)
    {
        var distance = 0f;
        for (var i = 1; i <= lastStep; i++)
            distance += LevelGridUtils.GetDistance(_steps[i - 1].Tile, _steps[i].Tile);
        return distance;
    }
}
