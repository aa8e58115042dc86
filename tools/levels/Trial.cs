using Common;
using Gameplay.Configs;
using Gameplay.Level;

namespace LevelMaker;

/// <summary>Simulated players try a level, to find out how many moves or seconds it must give and how often it is won.</summary>
public sealed class Trial
{
    const int Games = 60;

    /// <summary>As the game has it.</summary>
    const int SecondsForBump = 3;

    /// <summary>A level against the clock gives so much more time than a careful player needs.</summary>
    const double SpareTime = 2;

    const int RoundSeconds = 5;

    readonly PlannedLevel _plan;
    readonly Playthrough[] _hasty, _attentive, _careful;

    public Trial(PlannedLevel plan, Puzzle puzzle)
    {
        _plan = plan;
        (_hasty, _attentive, _careful) = (Play(Player.Hasty), Play(Player.Attentive), Play(Player.Careful));

        Playthrough[] Play(Player player) => [.. Enumerable.Range(0, Games).Select(seed => player.Play(puzzle, new SeededRandom(seed)))];
    }

    /// <summary>How long the level lasts, for a careful player.</summary>
    public double Seconds => Median(_careful.Select(static game => game.Seconds));

    /// <summary>How often who looks a little ahead is to win.</summary>
    public static double PromisedWins(EDifficultyType label) => label switch
    {
        EDifficultyType.Hard => 0.85,
        EDifficultyType.SuperHard => 0.7,
        _ => 0.95,
    };

    /// <summary>The moves beyond one for each arrow, or the seconds, with which the level keeps its label's promise.</summary>
    public int FindValue()
    {
        if (_plan.Kind == Kind.Drawn)
            return _careful[0].Arrows;
        var needed = _attentive.Select(Need).Order().ElementAt((int)Math.Ceiling(PromisedWins(_plan.Label) * Games) - 1);
        if (_plan.LoseCondition == LoseConditionType.Time)
            return (int)Math.Ceiling(Math.Max(needed, SpareTime * Seconds) / RoundSeconds) * RoundSeconds;
        var least = _plan.Label switch
        {
            EDifficultyType.Hard => 4,
            EDifficultyType.SuperHard => 3,
            _ => 5,
        };
        return Math.Max(least, (int)needed);
    }

    public double AttentiveWins(int value) => Wins(_attentive, value);
    public double HastyWins(int value) => Wins(_hasty, value);

    double Wins(Playthrough[] games, int value) => (double)games.Count(game => Need(game) <= value) / Games;

    double Need(Playthrough game) => _plan.LoseCondition == LoseConditionType.Time ? game.Seconds + SecondsForBump * game.Mistakes : game.Mistakes;

    static double Median(IEnumerable<double> values) => values.Order().ElementAt(Games / 2);
}
