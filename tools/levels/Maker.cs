using System.Text;
using Common;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelMaker;

/// <summary>Makes many boards for a level and keeps the best one.</summary>
sealed class Maker(PlannedLevel plan)
{
    const int Attempts = 60, AttemptsWithFeatures = 400;

    /// <summary>No attempt will be better by a difference that anybody notices.</summary>
    const double GoodCost = 0.03;

    readonly SeededRandom _random = new(SeedOf($"{plan.Name} {plan.Again}"));

    /// <summary>The same plan always gives the same level.</summary>
    public static LevelDto Make(PlannedLevel plan) => new Maker(plan).Run();

    LevelDto Run()
    {
        var best = (Level: new LevelDto(), Review: (Review?)null);
        var hardness = 0.5;
        var ground = new Ground(plan.Shape, []);
        for (var attempt = 0; attempt < (plan.Features.Length == 0 ? Attempts : AttemptsWithFeatures) && !(best.Review?.Cost < GoodCost); attempt++)
        {
            if (plan.Features.Length > 0)
                ground = new Ground(plan.Shape, FeatureLayout.Place(plan.Shape, plan.Features, _random));
            var level = ArrowLayer.Lay(ground, hardness, LongestArrow(), _random);
            WeakenBlocks(level);
            var review = Review.Of(plan, level);
            if (best.Review == null || review.Cost < best.Review.Cost)
                best = (level, review);
            var step = 0.12 * _random.NextShare();
            hardness = Math.Clamp(hardness + (review.Puzzle.Difficulty < plan.Difficulty ? step : -step), 0, 1);
        }
        Palette.Colour(best.Level, plan.Shape);
        return best.Level;
    }

    int LongestArrow()
    {
        var longest = Math.Max(6, 8 + (plan.Shape.Size.X - 8) / 2);
        return _random.Next(3) == 0 ? longest + 4 : longest;
    }

    /// <summary>Arrows that were joined count only once: a block may now wait for more than there are.</summary>
    static void WeakenBlocks(LevelDto level)
    {
        while (new Puzzle(level).Solve() is var leaving && leaving < level.Revedo!.Count)
        {
            var isWeaker = false;
            foreach (var feature in level.LevelFeatureData.Where(feature => feature.FeatureType == LevelFeatureType.Block && feature.ParseData<BlockFeatureData>().CurrentValue > leaving))
            {
                feature.FeatureData = Newtonsoft.Json.Linq.JObject.FromObject(new BlockFeatureData { Value = leaving, CurrentValue = leaving });
                isWeaker = true;
            }
            if (!isWeaker)
                return;
        }
    }

    static int SeedOf(string text) => Encoding.ASCII.GetBytes(text).Aggregate(17, static (seed, letter) => unchecked(seed * 31 + letter));
}
