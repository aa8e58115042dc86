using Gameplay.Configs;
using Gameplay.Level;
using LevelEditor;

namespace LevelMaker;

/// <summary>Lets simulated players try a level, to find its limit of moves or time and how often it is won.</summary>
public sealed class Trial
{
    /// <summary>The number of games that each type of player plays.</summary>
    const int Games = 60;

    /// <summary>The seconds that a tap on a blocked arrow costs, as in the game.</summary>
    const int SecondsForBump = 5;

    /// <summary>The time limit, as a multiple of the time that a careful player needs.</summary>
    const double SpareTime = 2;

    /// <summary>The number of seconds of which each time limit is a multiple.</summary>
    const int RoundSeconds = 5;

    /// <summary>The share of normal levels that a new player should win, if <see cref="MaxMistakes"/> allows it.</summary>
    const double WinsOfNew = 0.8;

    /// <summary>The maximum number of mistakes that a normal level allows for the sake of new players.</summary>
    const int MaxMistakes = 8;

    readonly PlannedLevel _plan;
    readonly int _minMistakes;
    readonly Playthrough[] _blind, _new, _hasty, _attentive, _careful;

    public Trial(PlannedLevel plan, Puzzle puzzle)
    {
        (_plan, _minMistakes) = (plan, MinMistakes(plan, puzzle));
        _blind = [.. Enumerable.Range(0, Games).Select(seed => Player.TapBlindly(puzzle, new Random(seed)))];
        _new = Play(Player.New);
        _hasty = Play(Player.Hasty);
        _attentive = Play(Player.Attentive);
        _careful = Play(Player.Careful);

        Playthrough[] Play(Player player) => [.. Enumerable.Range(0, Games).Select(seed => player.Play(puzzle, new Random(seed)))];
    }

    /// <summary>The time that a careful player needs for the level, in seconds.</summary>
    public double Seconds => Median(_careful.Select(static game => game.Seconds));

    /// <summary>The average number of stars of an attentive player.</summary>
    public double Stars => _attentive.Average(static game => Math.Max(1, 3 - game.Mistakes));

    /// <summary>The number of mistakes if every arrow bumps. Further bumps of the same arrow don't count.</summary>
    int MostPossibleMistakes => _careful[0].Arrows;

    /// <summary>Returns the share of levels of this difficulty that an attentive player should win.</summary>
    public static double PromisedWins(EDifficultyType label) => label switch
    {
        EDifficultyType.Hard => 0.85,
        EDifficultyType.SuperHard => 0.7,
        EDifficultyType.Default => 0.95,
    };

    /// <summary>Returns the level's limit: the number of mistakes allowed, or the seconds.</summary>
    public int FindLimit()
    {
        if (_plan.Value is { } value)
            return value;
        // The first levels can't be lost.
        if (_plan.Kind == Kind.First)
            return MostPossibleMistakes;
        var needed = _attentive.Select(Need).Order().ElementAt((int)Math.Ceiling(PromisedWins(_plan.Label) * Games) - 1);
        if (_plan.LoseCondition == LoseConditionType.Time)
            return (int)Math.Ceiling(Math.Max(needed, SpareTime * Seconds) / RoundSeconds) * RoundSeconds;
        var neededByNew = _new.Select(static game => game.Mistakes).Order().ElementAt((int)(WinsOfNew * Games) - 1);
        var allowed = _plan.Label == EDifficultyType.Default ? Math.Max(_minMistakes, Math.Min(MaxMistakes, neededByNew)) : _minMistakes;
        return Math.Max(allowed, (int)needed);
    }

    /// <summary>
    /// Returns the fewest mistakes that a level allows. Small levels allow fewer, as they could hardly be lost otherwise.
    /// </summary>
    public static int MinMistakes(PlannedLevel plan, Puzzle puzzle) => Math.Clamp(puzzle.Lines.Length / 2, 3, plan.Label switch
    {
        EDifficultyType.Hard => 4,
        EDifficultyType.SuperHard => 3,
        EDifficultyType.Default => 5,
    });

    /// <summary>Returns the share of games that random taps win within this limit.</summary>
    public double BlindWins(int limit) => Wins(_blind, limit);

    public double NewcomerWins(int limit) => Wins(_new, limit);
    public double AttentiveWins(int limit) => Wins(_attentive, limit);
    public double HastyWins(int limit) => Wins(_hasty, limit);

    double Wins(Playthrough[] games, int limit) => (double)games.Count(game => Need(game) <= limit) / Games;

    /// <summary>Returns the smallest limit with which the game would have been won.</summary>
    double Need(Playthrough game) => _plan.LoseCondition == LoseConditionType.Time ? game.Seconds + SecondsForBump * game.Mistakes : game.Mistakes;

    static double Median(IEnumerable<double> values) => values.Order().ElementAt(Games / 2);
}
