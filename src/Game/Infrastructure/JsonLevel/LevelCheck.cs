using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Newtonsoft.Json.Linq;

namespace Infrastructure.JsonLevel;

/// <summary>Checks whether a level can be played, and throws an exception for the first fault.</summary>
sealed class LevelCheck(LevelDto level)
{
    const int MaxCells = 10_000;

    readonly Cell _size = level.GetSize();
    readonly HashSet<Cell> _arrowCells = [];
    readonly HashSet<Cell> _featureCells = [];
    readonly Dictionary<Cell, PipeFeatureData.Type> _pipes = [];

    public void Run()
    {
        if (_size.X < 1 || _size.Y < 1 || (long)_size.X * _size.Y > MaxCells)
            throw Fault($"its board has {_size.X} x {_size.Y} cells");
        if (level.Revedo is not { Count: > 0 })
            throw Fault("it has no arrows");
        if (level.Revedo.Contains(null!) || level.ArrowPartData.Contains(null!) || level.LevelFeatureData.Contains(null!))
            throw Fault("one of its lists has an empty entry");

        // LevelFile has removed all arrows without indices.
        foreach (var (number, arrow) in level.Revedo.Index())
            CheckArrow($"arrow {number}", [.. arrow.Indices!.Select(TileAt)]);
        foreach (var (number, feature) in level.LevelFeatureData.Index())
            CheckFeature($"feature {number}", feature);
        foreach (var pipe in _pipes.Keys)
            if (LeadsBackTo(pipe))
                throw Fault($"its pipes make a ring through {pipe}");
    }

    void CheckArrow(string name, Cell[] tiles)
    {
        if (tiles.Length < 2)
            throw Fault($"{name} has only one cell");
        foreach (var tile in tiles)
            Occupy(tile, _arrowCells, name);
        if (!CheckArrowDistances.IsInOnePiece(tiles))
            throw Fault($"{name} is torn");
    }

    void CheckFeature(string name, LevelFeatureDto feature)
    {
        var tile = TileAt(feature.Index);
        Occupy(tile, _featureCells, name);
        if (feature.FeatureType is LevelFeatureType.Block or LevelFeatureType.Pipe && feature.FeatureData is not JObject)
            throw Fault($"{name} has no data");
        if (feature.FeatureType == LevelFeatureType.Block)
        {
            var block = feature.ParseData<BlockFeatureData>();
            if (block.CurrentValue > block.Value)
                throw Fault($"{name} is a block that takes {block.CurrentValue} of {block.Value} arrows");
        }
        if (feature.FeatureType != LevelFeatureType.Pipe)
            return;
        var type = feature.ParseData<PipeFeatureData>().RotationType;
        if (!Enum.IsDefined(type))
            throw Fault($"{name} is a pipe that is turned by {type:D} degrees");
        _pipes.Add(tile, type);
    }

    /// <summary>Marks a cell as occupied. Throws an exception if it already is, or if it isn't on the board.</summary>
    void Occupy(Cell tile, HashSet<Cell> occupied, string name)
    {
        if (!LevelGridUtils.IsInside(tile, Cell.Zero, _size))
            throw Fault($"{name} lies outside of the board");
        if (!occupied.Add(tile))
            throw Fault($"{name} lies on {tile}, where another one is");
    }

    /// <summary>
    /// Whether an arrow that leaves the pipe comes back to it. Checking each pipe finds every loop: paths are reversible, so none
    /// can lead into a loop from outside.
    /// </summary>
    bool LeadsBackTo(Cell pipe)
    {
        // The direction of an arrow that flies into the pipe. The loop first turns it there.
        var direction = Enum.GetValues<Arrow.Direction>().First(entry => PipeFeatureData.TrySwitchDirection(_pipes[pipe], entry, out _));
        var tile = pipe;
        do
        {
            if (_pipes.TryGetValue(tile, out var type))
            {
                var isOpen = PipeFeatureData.TrySwitchDirection(type, direction, out direction);
                if (!isOpen)
                    return false;
            }
            tile += direction.GetOffset();
        } while (tile != pipe && LevelGridUtils.IsInside(tile, Cell.Zero, _size));
        // An arrow that comes back to a closed side of the pipe is blocked there.
        return tile == pipe && PipeFeatureData.TrySwitchDirection(_pipes[pipe], direction, out _);
    }

    Cell TileAt(int index) => SaveUtility.IndexToTile(index, _size.X);

    static InvalidDataException Fault(string text) => new(text);
}
