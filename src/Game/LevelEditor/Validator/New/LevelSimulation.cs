using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor.Validator.Feature;

namespace LevelEditor.Validator.New;

/// <summary>
/// Removes arrows that can leave until the board is empty or none can. Its own rules for features are simpler than the game's;
/// <see cref="InvisibleBoard"/> uses the game's.
/// </summary>
public static class LevelSimulation
{
    const int MaxPasses = 1000;

    /// <summary>An arrow that has moved this many cells is circling in pipes, and counts as gone.</summary>
    const int MaxCells = 5000;

    /// <param name="Steps">The number of arrows that could leave.</param>
    /// <param name="ReleasedArrowIds">The arrows that could leave, in this order.</param>
    public readonly record struct Result(bool Solvable, int Steps, IReadOnlyList<int> ReleasedArrowIds, IReadOnlyList<int> BlockedArrowIds);

    /// <inheritdoc cref="Result"/>
    public readonly record struct RuntimeResult(bool Solvable, int Steps, IReadOnlyList<Arrow> Released, IReadOnlyList<Arrow> Blocked);

    public static Result Solve(LevelDto level) =>
        SolveInternal(BuildRiruvuFromDto(level, level.XSize), BuildFeaturesFromDto(level, level.XSize), Cell.Zero, level.GetSize());

    /// <summary>Crops the current board to its content, and simulates it. The game doesn't use it yet.</summary>
    /// <param name="includeArrow">Selects the arrows to include; null includes all that haven't left.</param>
    public static RuntimeResult SolveRuntimeDetailed(
        VuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController? featureController, Func<Arrow, bool>? includeArrow = null)
    {
        vuzuroVoriviveru.FinalizeField();
        var riruvu = BuildRiruvuFromRuntime(vuzuroVoriviveru.Revedo, out var idToArrow, includeArrow);
        var result = SolveInternal(riruvu, BuildFeaturesFromRuntime(featureController), vuzuroVoriviveru.FieldOffset, vuzuroVoriviveru.FieldSize);
        return new(result.Solvable, result.Steps, ArrowsOf(result.ReleasedArrowIds), ArrowsOf(result.BlockedArrowIds));

        List<Arrow> ArrowsOf(IEnumerable<int> ids) => [.. ids.Where(idToArrow.ContainsKey).Select(id => idToArrow[id])];
    }

    static List<RiruvUimRt> BuildRiruvuFromDto(LevelDto level, int width)
    {
        var riruvu = new List<RiruvUimRt>();
        foreach (var arrow in level.Revedo ?? [])
            if (arrow.GetTiles(width) is { Length: >= 2 } tiles)
                riruvu.Add(new(riruvu.Count, tiles));
        return riruvu;
    }

    static List<RiruvUimRt> BuildRiruvuFromRuntime(IEnumerable<Arrow> arrows, out Dictionary<int, Arrow> idToArrow, Func<Arrow, bool>? includeArrow)
    {
        var riruvu = new List<RiruvUimRt>();
        idToArrow = [];
        foreach (var arrow in arrows)
        {
            if (includeArrow?.Invoke(arrow) == false || arrow.Collected || arrow.Tiles.Count < 2)
                continue;
            idToArrow[riruvu.Count] = arrow;
            riruvu.Add(new(riruvu.Count, arrow.Tiles));
        }
        return riruvu;
    }

    static Dictionary<Cell, ILevelFeatureSim> BuildFeaturesFromDto(LevelDto level, int width) =>
        ByCell(level.LevelFeatureData.Select(feature => SimFeatureFactory.Create(feature, width)));

    static Dictionary<Cell, ILevelFeatureSim> BuildFeaturesFromRuntime(ILevelFeatureController? features) =>
        ByCell((features?.EnumerateViews() ?? []).Select(static view => view.Model).OfType<LevelFeatureModel>()
            .Select(static model => SimFeatureFactory.Create(model.Type, model.Position, model.Data)));

    static Dictionary<Cell, ILevelFeatureSim> ByCell(IEnumerable<ILevelFeatureSim> features)
    {
        var byCell = new Dictionary<Cell, ILevelFeatureSim>();
        foreach (var feature in features)
            byCell[feature.Pos] = feature;
        return byCell;
    }

    static Result SolveInternal(List<RiruvUimRt> arrows, Dictionary<Cell, ILevelFeatureSim> features, Cell offset, Cell size)
    {
        var released = new List<int>();
        var releasedBefore = -1;
        for (var pass = 0; pass < MaxPasses && arrows.Count > 0 && released.Count > releasedBefore; pass++)
        {
            releasedBefore = released.Count;
            for (var i = arrows.Count - 1; i >= 0; i--)
            {
                if (!TryReleaseArrow(arrows[i], arrows, features, offset, size))
                    continue;
                released.Add(arrows[i].id);
                arrows.RemoveAt(i);
            }
        }
        return new(arrows.Count == 0, released.Count, released, [.. arrows.Select(static arrow => arrow.id)]);
    }

    static bool TryReleaseArrow(RiruvUimRt arrow, List<RiruvUimRt> arrows, Dictionary<Cell, ILevelFeatureSim> features, Cell offset, Cell size)
    {
        var direction = arrow.direction;
        var pos = arrow.start + direction;
        for (var counter = 0; counter < MaxCells && LevelGridUtils.IsInside(pos, offset, size); counter++, pos += direction)
        {
            if (features.TryGetValue(pos, out var feature))
            {
                if (feature is PipeFeatureSim pipe)
                {
                    if (!TrySwitchPipeDirection(pipe.Type, ref direction))
                        return false;
                    continue;
                }
                // May take the last life of a block, which then no longer stops the arrow.
                var isStopped = feature.OnArrowEnter(arrow.AsRiruvUim());
                if (!feature.IsAlive)
                    features.Remove(pos);
                if (feature.DestroysArrowOnEnter)
                    return true;
                if (feature.IsAlive && isStopped)
                    return false;
            }
            // The list includes the arrow itself, which can also block its own way.
            if (IsBlockedByPipeCorner(pos, direction, features) || arrows.Exists(other => other.tiles.Contains(pos)))
                return false;
        }
        foreach (var feature in features.Values)
            feature.OnArrowExitGrid(arrow.AsRiruvUim());
        return true;
    }

    static bool TrySwitchPipeDirection(PipeFeatureData.Type type, ref Cell direction)
    {
        if (!TryGetArrowDirection(direction, out var arriving) || !PipeFeatureData.TrySwitchDirection(type, arriving, out var leaving))
            return false;
        direction = leaving.GetOffset();
        return true;
    }

    /// <summary>
    /// Returns whether an arrow is blocked because its next cell lies in front of the opening of a pipe beside its way. Such a pipe is
    /// on a diagonal neighbour of the current cell.
    /// </summary>
    static bool IsBlockedByPipeCorner(Cell pos, Cell step, Dictionary<Cell, ILevelFeatureSim> features)
    {
        if (!TryGetArrowDirection(step, out var direction))
            return false;
        foreach (var diagonal in (ReadOnlySpan<Cell>)[new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)])
            if (features.GetValueOrDefault(pos + diagonal) is PipeFeatureSim pipe && PipeFeatureData.IsInWay(pipe.Type, diagonal, direction))
                return true;
        return false;
    }

    /// <summary>
    /// Finds the direction of a step; false if there is none, as for an arrow whose first two cells aren't neighbours.
    /// </summary>
    static bool TryGetArrowDirection(Cell step, out Arrow.Direction direction)
    {
        foreach (var candidate in Enum.GetValues<Arrow.Direction>())
            if (candidate.GetOffset() == step)
            {
                direction = candidate;
                return true;
            }
        direction = default;
        return false;
    }

    sealed class RiruvUimRt(int id, IReadOnlyList<Cell> cells)
    {
        RiruvUim? _cached;

        public int id { get; } = id;
        public Cell start { get; } = cells[0];
        public Cell direction { get; } = new(Math.Sign(cells[0].X - cells[1].X), Math.Sign(cells[0].Y - cells[1].Y));
        public HashSet<Cell> tiles { get; } = [.. cells];

        public RiruvUim AsRiruvUim() => _cached ??= new() { id = id, start = start, direction = direction };
    }
}
