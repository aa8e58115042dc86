using Gameplay.Configs;
using Gameplay.Level;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>Rates a level by comparing it with its plan.</summary>
public sealed class Review
{
    const double ToleratedFreeGap = 0.06, ToleratedDifficultyGap = 0.4;

    /// <summary>
    /// The minimum number of rounds in which the arrows leave. With fewer, no arrow waits for one that waits itself.
    /// </summary>
    const int MinRounds = 3;

    /// <summary>The number of simulated games from which a share of wins is computed.</summary>
    const int Games = 100;

    /// <summary>The largest share of games that random taps may win.</summary>
    const double MaxBlindWins = 0.1;

    /// <summary>The share of arrows that blocks should hold back.</summary>
    const double ShareBehindBlocks = 1 / 3d;

    readonly PlannedLevel _plan;
    readonly LevelDto _level;
    readonly List<(double Weight, string Text)> _faults = [];

    /// <summary>The cost of flaws that aren't reported as faults.</summary>
    double _blemishes;

    Review(PlannedLevel plan, LevelDto level)
    {
        _plan = plan;
        _level = level;
        Puzzle = new Puzzle(level);
    }

    public Puzzle Puzzle { get; }

    public IEnumerable<string> Faults => _faults.Select(static fault => fault.Text);

    /// <summary>The total cost of the level's faults and flaws. Lower is better.</summary>
    public double Cost => _faults.Sum(static fault => fault.Weight) + _blemishes + FreeGap + 0.5 * DifficultyGap;

    /// <summary>
    /// The difference between the planned and the actual number of arrows that are free at the start, as a share of all arrows.
    /// </summary>
    double FreeGap
    {
        get
        {
            var planned = _plan.Free * Puzzle.Lines.Length;
            // No board can have half an arrow, so this much is no difference.
            var difference = Math.Max(0, Math.Abs(Puzzle.FreeAtFirst - planned) - 0.5);
            return difference / Puzzle.Lines.Length;
        }
    }

    /// <summary>
    /// The difference between the planned and the actual difficulty, as a share of the planned one. A level is difficult if many
    /// arrows have others in their way that are several cells ahead: the far blockers.
    /// </summary>
    double DifficultyGap
    {
        get
        {
            var planned = _plan.Difficulty * Puzzle.Lines.Length;
            // No board can have half a blocker, so this much is no difference.
            var difference = Math.Max(0, Math.Abs(Puzzle.FarBlockers - planned) - 0.5);
            return difference / Math.Max(2, planned);
        }
    }

    /// <summary>
    /// The difference between the planned and the actual share of wins of a new player, with the smallest limit of moves.
    /// </summary>
    public double Unfairness
    {
        get
        {
            if (_plan.LoseCondition == LoseConditionType.Time)
                return 0;
            var planned = _plan.Label switch
            {
                EDifficultyType.Hard => 0.6,
                EDifficultyType.SuperHard => 0.25,
                EDifficultyType.Default => 0.9,
            };
            var random = new Random(2);
            return Math.Abs(ShareOfWins(() => Player.New.Play(Puzzle, random).Mistakes) - planned);
        }
    }

    public static Review Of(PlannedLevel plan, LevelDto level)
    {
        var review = new Review(plan, level);
        if (level.GetSize() != plan.Shape.Size)
        {
            review.Add(1000, $"its board has the size {level.XSize}x{level.YSize}, not {plan.Shape.Size.X}x{plan.Shape.Size.Y}");
            return review;
        }
        review.CheckStuck();
        // The design of a level made by hand is its author's choice.
        if (!plan.IsMadeByHand)
            review.CheckDesign();
        review.CheckFeatures();
        return review;
    }

    void CheckStuck()
    {
        var stuck = Puzzle.Lines.Length - Puzzle.Solve().Leaving;
        if (stuck > 0)
            Add(1000, $"{stuck} arrows can't leave");
    }

    bool IsLongAndStraight(ArrowDto arrow)
    {
        var cells = arrow.Indices!;
        var step = cells[1] - cells[0];
        return cells.Count > (Math.Abs(step) == 1 ? _level.XSize : _level.YSize) / 2f
            && cells.Zip(cells.Skip(1)).All(pair => pair.Second - pair.First == step);
    }

    void CheckDesign()
    {
        // Coloured shapes have small parts in which only short arrows fit.
        var tooShort = (_plan.Shape.HasColours ? Puzzle.FindShortArrows(0.1) : Puzzle.FindShortArrows()).Length;
        if (tooShort > 0)
            Add(tooShort, $"{tooShort} arrows have only two cells");
        if (FreeGap > ToleratedFreeGap)
            Add(1 + 5 * FreeGap, $"{Puzzle.ShareFree:0%} of its arrows are free at first, not {_plan.Free:0%}");
        if (DifficultyGap > ToleratedDifficultyGap)
            Add(0.5 + DifficultyGap, $"its difficulty is {Puzzle.Difficulty:0.00}, not {_plan.Difficulty:0.00}");
        if (Puzzle.Solve().Rounds < MinRounds)
            Add(3, "no arrow waits for one that waits itself");
        if (_plan.LoseCondition == LoseConditionType.Steps)
            CheckBlindWins();

        var covered = _level.Revedo!.Sum(static arrow => arrow.Indices!.Count) + _level.LevelFeatureData.Count;
        var holes = Enumerable.Range(0, _level.XSize * _level.YSize).Count(cell => _plan.Shape[cell] != Shape.Empty) - covered;
        if (holes > (_plan.Shape.HasColours ? 1 : 0))
            Add(3 * holes, $"{holes} cells are empty");

        var straight = _level.Revedo!.Count(IsLongAndStraight);
        if (straight > 2)
            Add(straight, $"{straight} arrows are straight and long");

        var minFree = _plan.Label == EDifficultyType.Default ? Math.Max(2, Puzzle.Lines.Length / 5) : 2;
        if (Puzzle.FreeAtFirst < minFree)
            Add(3, $"only {Puzzle.FreeAtFirst} arrows are free at first");
        var directions = _level.Revedo!.GroupBy(arrow => arrow.Indices![0] - arrow.Indices[1]).Select(static group => group.Count()).ToArray();
        if (directions.Length < 4 || directions.Min() < Puzzle.Lines.Length / 12)
            Add(2, "it has hardly any arrows in one of the directions");
    }

    void CheckBlindWins()
    {
        var random = new Random(1);
        var blindWins = ShareOfWins(() => Player.TapBlindly(Puzzle, random).Mistakes);
        if (blindWins > MaxBlindWins)
            Add(1 + 3 * blindWins, $"blind taps win {blindWins:0%} of the games");
    }

    double ShareOfWins(Func<int> playForMistakes)
    {
        var allowedMistakes = Trial.MinMistakes(_plan, Puzzle);
        return Enumerable.Range(0, Games).Count(_ => playForMistakes() <= allowedMistakes) / (double)Games;
    }

    void CheckFeatures()
    {
        foreach (var feature in _level.LevelFeatureData)
        {
            var users = Puzzle.CountUsers(feature);
            if (users < 2)
                Add(4 * (2 - users), $"its {feature.FeatureType} at cell {feature.Index} matters to {users} arrows");
        }

        LevelFeatureDto[] helpers = [.. _level.LevelFeatureData.Where(static feature => !feature.IsBlock())];
        if (helpers.Length > 0 && !Puzzle.Needs(helpers))
            Add(3, "it can be solved without its pipes and blades");
        if (helpers.Length < _level.LevelFeatureData.Count)
            _blemishes += Math.Max(0, ShareBehindBlocks - (double)Puzzle.CountBehindBlocks() / Puzzle.Lines.Length);
        _blemishes += 0.2 * helpers.Count(helper => !Puzzle.Needs(helper));
    }

    void Add(double weight, string text) => _faults.Add((weight, text));
}
