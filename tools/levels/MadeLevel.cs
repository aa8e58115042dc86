using Infrastructure.JsonLevel;

namespace LevelMaker;

/// <summary>A planned level with its board and the results of simulated players.</summary>
public sealed class MadeLevel
{
    public MadeLevel(PlannedLevel plan, LevelDto board)
    {
        Plan = plan;
        Board = board;
        Review = Review.Of(plan, board);
        Trial = new(plan, Review.Puzzle);
        Limit = Trial.FindLimit();
    }

    public PlannedLevel Plan { get; }
    public LevelDto Board { get; }
    public Review Review { get; }
    public Trial Trial { get; }

    /// <summary>The number of mistakes that the level allows, or its seconds.</summary>
    public int Limit { get; }
}
