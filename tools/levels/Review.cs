using Gameplay.Configs;
using Infrastructure.JsonLevel;

namespace LevelMaker;

/// <summary>What is wrong with a level, measured by its plan.</summary>
public sealed class Review
{
    const double ToleratedDifference = 0.15;

    /// <summary>Of all arrows, those that blocks should hold back.</summary>
    const double ShareBehindBlocks = 1 / 3d;

    readonly PlannedLevel _plan;
    readonly LevelDto _level;
    readonly List<(double Weight, string Text)> _faults = [];

    /// <summary>What could be better, but is no fault.</summary>
    double _blemishes;

    Review(PlannedLevel plan, LevelDto level) => (_plan, _level, Puzzle) = (plan, level, new Puzzle(level));

    public Puzzle Puzzle { get; }

    public IEnumerable<string> Faults => _faults.Select(static fault => fault.Text);

    /// <summary>The less, the better.</summary>
    public double Cost => _faults.Sum(static fault => fault.Weight) + _blemishes + Difference;

    /// <summary>How far the difficulty is from the planned one, as a share of it. Small boards have only whole numbers to offer.</summary>
    double Difference
    {
        get
        {
            var planned = _plan.Difficulty * Puzzle.Lines.Length;
            return Math.Max(0, Math.Abs(Puzzle.FarBlockers - planned) - 0.5) / Math.Max(1, planned);
        }
    }

    public static Review Of(PlannedLevel plan, LevelDto level)
    {
        var review = new Review(plan, level);
        if (level.GetSize() != plan.Shape.Size)
        {
            review.Add(1000, $"its board has another size than {plan.Board}");
            return review;
        }
        review.CheckArrows();
        // Who makes a level by hand knows why it is as it is.
        if (plan.Kind != Kind.Drawn)
            review.CheckLooks();
        review.CheckFeatures();
        return review;
    }

    void CheckArrows()
    {
        if (Puzzle.Solve() is var leaving && leaving < Puzzle.Lines.Length)
            Add(1000, $"{Puzzle.Lines.Length - leaving} arrows can't leave");
        if (Difference > ToleratedDifference)
            Add(1 + 5 * Difference, $"its difficulty is {Puzzle.Difficulty:0.00}, not {_plan.Difficulty:0.00}");

        var isPicture = _plan.Shape.HasColours;
        var covered = _level.Revedo!.Sum(static arrow => arrow.Indices!.Count) + _level.LevelFeatureData.Count;
        var holes = Enumerable.Range(0, _level.XSize * _level.YSize).Count(cell => _plan.Shape[cell] != Shape.Empty) - covered;
        if (holes > (isPicture ? 1 : 0))
            Add(3 * holes, $"{holes} cells are empty");

        var shortest = _level.Revedo!.Count(static arrow => arrow.Indices!.Count < ArrowLayer.ShortestArrow);
        if (shortest > Math.Ceiling(Puzzle.Lines.Length * (isPicture ? 0.1 : 0.05)))
            Add(shortest, $"{shortest} arrows have only two cells");
    }

    bool IsLongAndStraight(ArrowDto arrow)
    {
        var cells = arrow.Indices!;
        var step = cells[1] - cells[0];
        return cells.Count > (Math.Abs(step) == 1 ? _level.XSize : _level.YSize) / 2f
            && cells.Zip(cells.Skip(1)).All(pair => pair.Second - pair.First == step);
    }

    void CheckLooks()
    {
        var straight = _level.Revedo!.Count(IsLongAndStraight);
        if (straight > 2)
            Add(straight, $"{straight} arrows are straight and long");

        var least = _plan.Label == EDifficultyType.Default ? Math.Max(2, Puzzle.Lines.Length / 5) : 2;
        if (Puzzle.FreeAtFirst < least)
            Add(3, $"only {Puzzle.FreeAtFirst} arrows are free at first");
        var directions = _level.Revedo!.GroupBy(arrow => arrow.Indices![0] - arrow.Indices[1]).Select(static group => group.Count()).ToArray();
        if (directions.Length < 4 || directions.Min() < Puzzle.Lines.Length / 12)
            Add(2, "it has hardly any arrows in one of the directions");
    }

    void CheckFeatures()
    {
        foreach (var feature in _level.LevelFeatureData)
            if (Puzzle.CountUsers(feature) is var users and < 2)
                Add(4 * (2 - users), $"its {feature.FeatureType} at cell {feature.Index} matters to {users} arrows");

        LevelFeatureDto[] helpers = [.. _level.LevelFeatureData.Where(static feature => !feature.IsBlock())];
        if (helpers.Length > 0 && !Puzzle.Needs(helpers))
            Add(3, "it can be solved without its pipes and blades");
        if (helpers.Length < _level.LevelFeatureData.Count)
            _blemishes += Math.Max(0, ShareBehindBlocks - (double)Puzzle.CountBehindBlocks() / Puzzle.Lines.Length);
        _blemishes += 0.2 * helpers.Count(helper => !Puzzle.Needs(helper));
    }

    void Add(double weight, string text) => _faults.Add((weight, text));
}
