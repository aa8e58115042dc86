using Common;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace LevelMaker;

/// <summary>
/// Covers a board with arrows, in the order in which they can leave. The way of each arrow only crosses cells of arrows that
/// leave before it, so the level can always be solved and hardly any cell stays empty.
/// </summary>
sealed class ArrowLayer
{
    const int ShortestArrow = 3;

    /// <summary>The number of possible heads to compare for each arrow.</summary>
    const int HeadsCompared = 12;

    /// <summary>The number of possible bodies to compare for each arrow.</summary>
    const int BodiesCompared = 6;

    /// <summary>The chance to choose a head whose way meets a feature, if there is one.</summary>
    const double ShareMeetingFeatures = 0.6;

    /// <summary>The number of arrows that are led to a feature on purpose. Others can still meet it by chance.</summary>
    const int MaxUsesOfFeature = 4;

    /// <summary>The number of cells in a straight line after which a bend becomes likely.</summary>
    const int LongRun = 5;

    /// <summary>
    /// How strongly an arrow prefers bends. Chosen at random for each arrow, as a single value would produce regular patterns.
    /// </summary>
    static readonly double[] TurnTastes = [-0.7, -0.2, 0.3, 0.9];

    readonly Ground _ground;
    readonly double _hardness;
    readonly int _longestArrow;
    readonly bool _isMirrored;
    readonly Random _random;

    /// <summary>The cells that still have to be covered.</summary>
    readonly HashSet<int> _free;

    /// <summary>The cells of each arrow from its head on, in the order in which the arrows can leave.</summary>
    readonly List<List<int>> _arrows = [];

    /// <summary>The index of the arrow on each covered cell.</summary>
    readonly Dictionary<int, int> _owners = [];

    /// <summary>The number of arrows in each direction.</summary>
    readonly int[] _pointing = new int[Enum.GetValues<Arrow.Direction>().Length];

    /// <summary>The number of arrows on whose way each feature is.</summary>
    readonly Dictionary<LevelFeatureDto, int> _uses;

    /// <summary>
    /// The heads that can be used now: no cell on their way is free. An arrow that covered it later would leave later, and block
    /// them.
    /// </summary>
    readonly List<Head> _open = [];

    /// <summary>The heads that can't be used yet, by the first free cell on their way.</summary>
    readonly Dictionary<int, List<Head>> _closed = [];

    ArrowLayer(Ground ground, double hardness, int longestArrow, bool isMirrored, Random random)
    {
        _ground = ground;
        _hardness = hardness;
        _longestArrow = longestArrow;
        _isMirrored = isMirrored;
        _random = random;
        _free = [.. ground.Cells];
        _uses = ground.Features.ToDictionary(feature => feature, _ => 0);
    }

    /// <param name="hardness">How many other arrows should be in the way of each arrow, from 0 to 1.</param>
    /// <param name="longestArrow">The greatest length of an arrow, in cells.</param>
    /// <param name="isMirrored">Whether to add a mirrored copy of each arrow in the other half, where there is room.</param>
    public static LevelDto Lay(Ground ground, double hardness, int longestArrow, bool isMirrored, Random random)
    {
        var layer = new ArrowLayer(ground, hardness, longestArrow, isMirrored, random);
        layer.Run();
        return new()
        {
            XSize = ground.Size.X,
            YSize = ground.Size.Y,
            Revedo = [.. layer._arrows.Select(static cells => new ArrowDto { Indices = cells })],
            LevelFeatureData = [.. ground.Features],
        };
    }

    void Run()
    {
        foreach (var head in _ground.Heads)
            AddHead(head);
        while (FindHeads() is { Length: > 0 } heads)
        {
            var arrow = ChooseBody(heads);
            AddArrow(arrow);
            if (_isMirrored)
                AddTwinOf(arrow.Cells);
        }
        AppendLeftovers();
        JoinShortArrows();
    }

    void AddTwinOf(List<int> cells)
    {
        var twin = cells.ConvertAll(Mirror);
        if (twin.TrueForAll(_free.Contains) && _open.Find(head => head.Cell == twin[0] && head.Neck == twin[1]) is { } head)
            AddArrow((head, twin));
    }

    int Mirror(int cell) => Shape.Mirror(cell, _ground.Size.X);

    /// <summary>Adds a head to those that can be used now, or to those that wait for a cell on their way.</summary>
    void AddHead(Head head)
    {
        var blocked = Array.FindIndex(head.Way, _free.Contains);
        if (blocked < 0)
            _open.Add(head);
        else if (_closed.TryGetValue(head.Way[blocked], out var others))
            others.Add(head);
        else
            _closed[head.Way[blocked]] = [head];
    }

    /// <summary>Returns some of the heads that can be used now, those with the fewest arrows in their way first.</summary>
    Head[] FindHeads()
    {
        _open.RemoveAll(head => !_free.Contains(head.Cell) || !_free.Contains(head.Neck));
        // A head behind a block has to wait until enough arrows have left for the block to disappear.
        var ready = _open.FindAll(head => head.Waits <= _arrows.Count);
        // If all heads have to wait, uses them anyway. WeakenBlocks in Maker then lets their blocks disappear earlier.
        if (ready.Count == 0)
            ready = _open;
        if (ready.FindAll(MeetsFeature) is { Count: > 0 } meeting && _random.NextDouble() < ShareMeetingFeatures)
            return [_random.Pick(meeting)];
        _random.ShuffleFromEnd(ready);
        return [.. ready.Take(HeadsCompared).OrderBy(Busyness)];
    }

    bool MeetsFeature(Head head) => head.Met.Length > 0 && Array.TrueForAll(head.Met, feature => _uses[feature] < MaxUsesOfFeature);

    /// <summary>Returns how many arrows are in the way of a head, reduced for directions that are frequent already.</summary>
    double Busyness(Head head)
    {
        var arrows = head.Way.Where(_owners.ContainsKey).Select(cell => _owners[cell]).Distinct().Count();
        // Without this, all arrows of a hard level would point the same way and could be removed row by row.
        var excess = _pointing[(int)head.Direction] - _pointing.Min();
        return arrows + _random.NextDouble() / 2 - 0.6 * _hardness * excess;
    }

    /// <summary>Tries several possible arrows, and returns the one with the fewest flaws.</summary>
    (Head Head, List<int> Cells) ChooseBody(Head[] heads)
    {
        var best = (Flaws: int.MaxValue, Head: heads[0], Cells: new List<int>());
        for (var attempt = 0; attempt < BodiesCompared && best.Flaws > 0; attempt++)
        {
            var head = ChooseHead(heads, attempt);
            var cells = Grow(head);
            var missing = Math.Max(0, ShortestArrow - cells.Count);
            var flaws = 10 * CountStranded(cells) + 4 * CountTakenFromTwin(cells) + 3 * missing;
            if (flaws < best.Flaws)
                best = (flaws, head, cells);
        }
        return (best.Head, best.Cells);
    }

    /// <summary>
    /// Returns the head that fits the hardness: at 0 the first one, and at 1 the last one, which has the most arrows in its way. Further
    /// attempts can also return its neighbours in the list.
    /// </summary>
    Head ChooseHead(Head[] heads, int attempt)
    {
        var index = _hardness * (heads.Length - 1) + _random.Between(-attempt, attempt);
        return heads[Math.Clamp((int)Math.Round(index), 0, heads.Length - 1)];
    }

    /// <summary>Returns the cells of a possible arrow with this head, but doesn't add the arrow.</summary>
    List<int> Grow(Head head)
    {
        var cells = new List<int> { head.Cell, head.Neck };
        // The arrow's own cells count as covered until it is complete.
        _free.ExceptWith(cells);
        var length = ShortestArrow + _random.Next(_longestArrow - ShortestArrow + 1);
        var taste = _random.Pick(TurnTastes);
        // The number of cells in a straight line up to the last one.
        var run = cells.Count;
        while (cells.Count < length && FindNextCells() is { Length: > 0 } candidates)
        {
            var next = candidates.MaxBy(cell => Liking(cell, isStraight: IsStraight(cells, cell)));
            run = IsStraight(cells, next) ? run + 1 : 2;
            cells.Add(next);
            _free.Remove(next);
        }
        _free.UnionWith(cells);
        return cells;

        int[] FindNextCells() => [.. _ground.Neighbours[cells[^1]].Where(cell => _free.Contains(cell) && LeavesRoomForTwin(cells, cell))];

        double Liking(int cell, bool isStraight)
        {
            var freeAround = CountFreeAround(cell);
            var liking = _random.Between(0, 1.5) + (3 - freeAround) + (isStraight ? -taste : taste);
            if (isStraight && run >= LongRun)
                liking -= 1.5 * (run - LongRun + 1);
            // Prefers cells without free neighbours, as no other arrow could cover them later.
            return freeAround == 0 ? liking + 3 : liking;
        }
    }

    /// <summary>
    /// Whether the next cell leaves room for the mirrored copy. An arrow must stay in its half, or entirely in the middle column.
    /// </summary>
    bool LeavesRoomForTwin(List<int> cells, int next) => !_isMirrored || IsInMiddle(next) == IsInMiddle(cells[0]) && !cells.Contains(Mirror(next));

    /// <summary>Returns how many cells the arrow takes from its own mirrored copy, because it crosses the middle.</summary>
    int CountTakenFromTwin(List<int> cells) => _isMirrored && !cells.TrueForAll(IsInMiddle) ? cells.Count(cell => cells.Contains(Mirror(cell))) : 0;

    bool IsInMiddle(int cell) => Mirror(cell) == cell;

    static bool IsStraight(List<int> cells, int next) => next - cells[^1] == cells[^1] - cells[^2];

    /// <summary>Returns the number of cells beside the arrow that no other arrow could cover.</summary>
    int CountStranded(List<int> cells)
    {
        _free.ExceptWith(cells);
        var stranded = cells.SelectMany(cell => _ground.Neighbours[cell]).Distinct().Count(cell => _free.Contains(cell) && CountFreeAround(cell) == 0);
        _free.UnionWith(cells);
        return stranded;
    }

    int CountFreeAround(int cell) => _ground.Neighbours[cell].Count(_free.Contains);

    void AddArrow((Head Head, List<int> Cells) arrow)
    {
        _pointing[(int)arrow.Head.Direction]++;
        foreach (var feature in arrow.Head.Met)
            _uses[feature]++;
        foreach (var cell in arrow.Cells)
        {
            _free.Remove(cell);
            _owners[cell] = _arrows.Count;
        }
        _arrows.Add(arrow.Cells);
        foreach (var cell in arrow.Cells)
            if (_closed.Remove(cell, out var heads))
                heads.ForEach(AddHead);
    }

    /// <summary>Extends tails into free cells. No arrow flies over a free cell, so this blocks none.</summary>
    void AppendLeftovers()
    {
        while (_free.Count > 0 && _arrows.Find(HasRoomAtTail) is { } arrow)
        {
            var cell = _ground.Neighbours[arrow[^1]].Where(_free.Contains).MinBy(CountFreeAround);
            arrow.Add(cell);
            _free.Remove(cell);
        }

        bool HasRoomAtTail(List<int> cells) => _ground.Neighbours[cells[^1]].Any(_free.Contains);
    }

    /// <summary>
    /// Joins short arrows to neighbours that leave earlier. Their cells only become free sooner, so this blocks no arrow.
    /// </summary>
    void JoinShortArrows()
    {
        for (var first = 0; first < _arrows.Count; first++)
            while (FindToJoin(first) is { } later)
            {
                var cells = _arrows[later];
                _arrows[first].AddRange(TailTouches(first, cells[0]) ? cells : Enumerable.Reverse(cells));
                _arrows.RemoveAt(later);
            }
    }

    /// <summary>
    /// Returns the index of the shortest later arrow that can be appended to this one, if one of the two is too short by itself.
    /// </summary>
    int? FindToJoin(int first)
    {
        var joinable = Enumerable.Range(first + 1, _arrows.Count - first - 1).Where(CanJoin);
        return joinable.Select(static later => (int?)later).MinBy(later => _arrows[later!.Value].Count);

        bool CanJoin(int later)
        {
            var (cells, laterCells) = (_arrows[first], _arrows[later]);
            var isOneTooShort = Math.Min(cells.Count, laterCells.Count) < ShortestArrow;
            // Joined arrows may be half as long again as others.
            var isTooLongTogether = cells.Count + laterCells.Count > _longestArrow * 3 / 2;
            return isOneTooShort && !isTooLongTogether && (TailTouches(first, laterCells[0]) || TailTouches(first, laterCells[^1]));
        }
    }

    bool TailTouches(int arrow, int cell) => _ground.Neighbours[_arrows[arrow][^1]].Contains(cell);
}
