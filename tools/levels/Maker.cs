using System.Text;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>Generates many boards for a level and keeps the best one.</summary>
public sealed class Maker(PlannedLevel plan)
{
    const int Attempts = 300, AttemptsWithFeatures = 400;

    /// <summary>Stops below this cost, as better boards would look no different.</summary>
    const double GoodCost = 0.03;

    readonly Random _random = new(SeedOf($"{plan.Name} {plan.Again}"));

    /// <summary>Generates a level. The same plan always gives the same level.</summary>
    public static LevelDto Make(PlannedLevel plan) => new Maker(plan).Run();

    LevelDto Run()
    {
        var best = new LevelDto();
        var leastCost = double.MaxValue;
        var hardness = 0.5;
        var plainGround = new Ground(plan.Shape, []);
        var attempts = plan.Features.Length == 0 ? Attempts : AttemptsWithFeatures;
        for (var attempt = 0; attempt < attempts && leastCost > GoodCost; attempt++)
        {
            var ground = plan.Features.Length == 0 ? plainGround : new Ground(plan.Shape, FeatureLayout.Place(plan.Shape, plan.Features, _random));
            var level = ArrowLayer.Lay(ground, hardness, LongestArrow(), plan.IsMirrored, _random);
            WeakenBlocks(level);
            if (plan.HasOddOne)
                TurnOne(level);
            var review = Review.Of(plan, level);
            // Computing the unfairness takes long, so it is skipped for boards that are already worse.
            if (review.Cost < leastCost)
            {
                var cost = review.Cost + review.Unfairness;
                if (cost < leastCost)
                    (best, leastCost) = (level, cost);
            }
            // Harder boards have fewer arrows that are free at the start.
            var step = 0.12 * _random.NextDouble();
            hardness = Math.Clamp(hardness + (review.Puzzle.ShareFree > plan.Free ? step : -step), 0, 1);
        }
        Palette.Colour(best, plan.Shape, plan.IsMirrored);
        return best;
    }

    /// <summary>Returns the greatest length of an arrow. It grows with the board, and is sometimes greater for variety.</summary>
    int LongestArrow()
    {
        var longest = 8 + Math.Max(0, plan.Shape.Size.X - 8) / 2;
        return _random.Next(3) == 0 ? longest + 4 : longest;
    }

    /// <summary>Reverses one arrow: the one that makes the level need the most rounds and still be solvable.</summary>
    static void TurnOne(LevelDto level)
    {
        var oddOne = level.Revedo!.MaxBy(arrow =>
        {
            arrow.Indices!.Reverse();
            var puzzle = new Puzzle(level);
            var (leaving, rounds) = puzzle.Solve();
            arrow.Indices.Reverse();
            return leaving == puzzle.Lines.Length ? rounds : 0;
        });
        oddOne!.Indices!.Reverse();
    }

    /// <summary>Weakens blocks that need more arrows than can leave before them.</summary>
    static void WeakenBlocks(LevelDto level)
    {
        while (true)
        {
            var leaving = new Puzzle(level).Solve().Leaving;
            var tooStrong = level.LevelFeatureData.FindIndex(block => block.GetCount() > leaving);
            if (tooStrong < 0)
                return;
            // More arrows may leave once this block can disappear.
            level.LevelFeatureData[tooStrong] = level.LevelFeatureData[tooStrong].WithCount(leaving);
        }
    }

    static int SeedOf(string text) => Encoding.ASCII.GetBytes(text).Aggregate(17, static (seed, letter) => unchecked(seed * 31 + letter));
}
