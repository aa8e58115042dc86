using Driver;
using Gameplay.Configs;
using Gameplay.Level;
using Infrastructure.JsonLevel;
using LevelEditor;
using LevelMaker;
using Services;
using Data = DataStorage.Data;
using Tutors = Tools.Common.Tutors;

namespace GameTests;

/// <summary>Checks all levels in the game's content against the plan from which they were generated.</summary>
public sealed class CampaignTests : IDisposable
{
    const string RaiseValue = "Give it a higher \"value\", or make it easier";

    /// <summary>
    /// The results of simulated players in each level, with its limit: the number of mistakes or of seconds that it allows. Cached,
    /// as they take long to compute.
    /// </summary>
    static (PlannedLevel Plan, LevelsConfig.LevelData Entry, int Limit, Trial Trial)[]? _trials;

    readonly GameDriver _game = new GameDriver().WithData();
    readonly ITestOutputHelper _output;
    readonly LevelsConfig.LevelData[] _entries;
    readonly (PlannedLevel Plan, LevelsConfig.LevelData Entry)[] _campaign, _levels;

    public CampaignTests(ITestOutputHelper output)
    {
        _output = output;
        var pool = Data.Configs.GoldenPoolLevels;
        _entries = [.. Data.Configs.Levels.GetAllLevelData(), .. Enumerable.Range(0, pool.LevelsAmount).Select(index => pool.GetLevelDataByIndex(index).Level!)];
        // The plan may have changed since the levels were generated. Only one test has to report that.
        _levels = [.. Planned.Join(_entries, static plan => plan.Name, static entry => entry.LevelName, static (plan, entry) => (plan, entry))];
        _campaign = [.. _levels.Where(static level => Plan.Campaign.Contains(level.Plan))];
    }

    static IEnumerable<PlannedLevel> Planned => Plan.Campaign.Concat(Plan.GoldenPool);

    (PlannedLevel Plan, LevelsConfig.LevelData Entry, int Limit, Trial Trial)[] Trials =>
        _trials ??= [.. _levels.AsParallel().AsOrdered().Select(level => (level.Plan, level.Entry, level.Entry.Value, new Trial(level.Plan, new Puzzle(Read(level.Plan.Name)))))];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheLevelListsMatchThePlan()
    {
        const string Remedy = "run `dotnet run -c Release --project tools/levels`";
        var isCurrent = Planned.Select(static plan => plan.Name).SequenceEqual(_entries.Select(static entry => entry.LevelName))
            && Array.TrueForAll(_levels, static level =>
                (level.Plan.Label, level.Plan.LoseCondition, level.Plan.Colours, level.Plan.Value ?? level.Entry.Value)
                == (level.Entry.Difficulty, level.Entry.LoseCondition, level.Entry.ColorStyle, level.Entry.Value));
        Assert.True(isCurrent, $"The lists of levels in content/config don't match tools/levels/campaign.txt and golden-pool.txt: {Remedy}");

        var previews = Data.Configs.FeaturePreviewConfig;
        var demonstrations = FeatureKinds.All.Select(type => previews.TryResolve($"{type}", out var preview) ? preview.FeatureLevelName : null).OfType<string>();
        string[] files = [.. _game.App.Content.List("levels", ".json").Select(static file => Path.GetFileNameWithoutExtension(file))];
        string[] planned = [.. _levels.Select(static level => level.Plan.Name), .. demonstrations];
        Assert.Empty(planned.Except(files).Select(static name => $"content/levels/{name}.json is missing: {Remedy}"));
        Assert.Empty(files.Except(planned).Select(static name => $"content/levels/{name}.json isn't played: delete it, or give it a line in tools/levels/campaign.txt"));

        // A board is named after its size or its shape. Only the names of shapes have a slash.
        var shared = _levels.Where(static level => level.Plan.Board.Contains('/'))
            .GroupBy(static level => level.Plan.Board, static level => level.Plan.Name)
            .Where(static levels => levels.Count() > 1);
        Assert.Empty(shared.Select(static levels => $"{string.Join(" and ", levels)} have the same shape, {levels.Key}: see tools/levels/campaign.txt"));
    }

    [Fact]
    public void EachLevelMatchesItsPlan()
    {
        var reviews = _levels.AsParallel().AsOrdered().Select(level => (level.Plan, Review: Review.Of(level.Plan, Read(level.Plan.Name)))).ToArray();
        foreach (var ten in reviews.Chunk(10))
            _output.WriteLine($"{ten[0].Plan.Name} to {ten[^1].Plan.Name}: difficulty {ten.Average(level => level.Review.Puzzle.Difficulty):0.00}, planned {ten.Average(level => level.Plan.Difficulty):0.00}");
        Assert.Empty(reviews.SelectMany(level => level.Review.Faults.Select(fault => $"{Name(level.Plan)}: {fault}{AdviceFor(level.Plan)}")));

        static string AdviceFor(PlannedLevel plan) => plan.IsMadeByHand ? "" : $". If you have changed it by hand, write \"{LevelPlan.Drawn}\" into this line";
    }

    /// <summary>
    /// The levels must be generated again whenever the plan is changed: see the README. Generating all of them takes up to a
    /// minute, so this covers only three.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    [InlineData(14)]
    public void TheSamePlanGivesTheSameLevel(int index)
    {
        var plan = Plan.Campaign.Where(static plan => !plan.IsMadeByHand).ElementAt(index);
        Assert.Equal(_game.App.Content.ReadText($"levels/{plan.Name}.json"), LevelText.Of(Maker.Make(plan)), ignoreLineEndingDifferences: true);
    }

    /// <summary>
    /// Covers the levels of the golden pool in all orientations, and the others in those that their configuration allows.
    /// </summary>
    [Fact]
    public void EachLevelCanBeSolvedInAllOrientations()
    {
        var flips = new LevelService.FlipInfo[] { new(false, false), new(true, false), new(false, true), new(true, true) };
        Assert.All(Plan.GoldenPool, level => Assert.All(flips, flip => Assert.True(IsAllowed(flip, level))));
        var stuck = _levels.AsParallel().SelectMany(level => flips
            .Where(flip => IsAllowed(flip, level.Plan) && !CanBeEmptied(level.Plan, flip))
            .Select(flip => (level.Plan.Name, flip)));
        Assert.Empty(stuck);
    }

    [Fact]
    public void PlayersWinAsOftenAsTheDifficultyRequires()
    {
        foreach (var levels in Trials.GroupBy(level => level.Entry.Difficulty))
        {
            var promised = Trial.PromisedWins(levels.Key);
            var attentive = levels.Average(level => level.Trial.AttentiveWins(level.Limit));
            var hasty = levels.Average(level => level.Trial.HastyWins(level.Limit));
            _output.WriteLine($"{levels.Key}: promised {promised:0%}, attentive players win {attentive:0%}, hasty ones {hasty:0%}");
        }
        var wonTooRarely = Trials.Where(level => level.Trial.AttentiveWins(level.Limit) < Trial.PromisedWins(level.Entry.Difficulty));
        Assert.Empty(wonTooRarely.Select(level => $"{Name(level.Plan)} is won by attentive players in {level.Trial.AttentiveWins(level.Limit):0%} of the games, not {Trial.PromisedWins(level.Entry.Difficulty):0%}. {RaiseValue}"));

        // A normal level may take at most twice as long as the one before. Hard levels can take longer.
        var neighbours = Trials.Take(_campaign.Length - 1).Zip(Trials.Skip(1)).Where(static pair => pair.Second.Plan.Label == EDifficultyType.Default);
        var tooLong = neighbours.Where(static pair => pair.Second.Trial.Seconds > 2 * pair.First.Trial.Seconds);
        Assert.Empty(tooLong.Select(static pair => $"{Name(pair.Second.Plan)} takes {pair.Second.Trial.Seconds:0} seconds, and the level before it {pair.First.Trial.Seconds:0}. Move one of them"));
    }

    [Fact]
    public void RandomTapsRarelyWin()
    {
        Assert.InRange(AverageWins(first: 6, last: 9), 0, 0.5);
        Assert.InRange(AverageWins(first: 10, last: 19), 0, 0.3);
        var wonBlindly = Trials.Skip(20).Where(static level => level.Trial.BlindWins(level.Limit) >= (level.Entry.LoseCondition == LoseConditionType.Time ? 0.05 : 0.1));
        Assert.Empty(wonBlindly.Select(static level => $"{Name(level.Plan)} is won by random taps in {level.Trial.BlindWins(level.Limit):0%} of the games. Let more of its arrows wait for others, or give it a lower \"value\""));

        double AverageWins(int first, int last) =>
            Trials.Take((first - 1)..last).Where(static level => IsNormal(level.Plan)).Average(static level => level.Trial.BlindWins(level.Limit));
    }

    /// <summary>Newcomers don't look ahead yet, but must win often enough.</summary>
    [Fact]
    public void NewcomersWinNormalLevels()
    {
        Assert.InRange(Trials.Take(20).Where(static level => IsNormal(level.Plan)).Average(static level => level.Trial.NewcomerWins(level.Limit)), 0.9, 1);
        var hard = Trials.Where(static level => IsNormal(level.Plan) && level.Trial.NewcomerWins(level.Limit) < 0.6);
        Assert.Empty(hard.Select(static level => $"{Name(level.Plan)} is won by new players in {level.Trial.NewcomerWins(level.Limit):0%} of the games. {RaiseValue}"));
    }

    [Fact]
    public void AGateCostsThreeQuartersOfTheStarsOfItsStage()
    {
        const double Tolerance = 0.1;
        var stars = Trials.Take(_campaign.Length).Select(static level => level.Trial.Stars).ToArray();
        var map = Data.Configs.RoadMap;
        var stages = Enumerable.Range(1, stars.Length).GroupBy(map.GetLevelStart).Where(stage => stage.Count() == map.GetCountCountLevels(stage.Key));
        var gates = stages.Select((stage, index) => (Number: index + 1, Price: map.GetPrice(stage.Key), Due: (int)(0.75 * stage.Sum(level => stars[level - 1]))));
        var wrong = gates.Where(static gate => Math.Abs(gate.Price - gate.Due) > Tolerance * gate.Due);
        Assert.Empty(wrong.Select(static gate => $"config_road_map.json: the PriceUnlock of stage {gate.Number} is {gate.Price} stars, and should be about {gate.Due}"));
    }

    [Fact]
    public void TheFirstWideBoardHasTheZoomTutorial()
    {
        const int WideBoard = 18;
        var level = Array.FindIndex(_campaign, level => level.Plan.Shape.Size.X >= WideBoard) + 1;
        Assert.True(
            Data.Configs.Tutorial.GetLevelTutorial(level)?.Id == Tutors.Pinch,
            $"config_tutor.json: the level of {Tutors.Pinch} must be {level}, the first one with a wide board");
    }

    /// <summary>Returns the name of a level after the place of its line, as messages begin.</summary>
    static string Name(PlannedLevel plan) => $"{plan.Source}: {plan.Name}";

    /// <summary>Returns whether a level has the normal difficulty and is lost by mistakes, not by time.</summary>
    static bool IsNormal(PlannedLevel plan) => plan is { Label: EDifficultyType.Default, LoseCondition: LoseConditionType.Steps };

    static bool IsAllowed(LevelService.FlipInfo flip, PlannedLevel plan) => Data.Configs.LevelsFlipInfo.IsFlipAvailableFor(plan.Name, flip.FlipHorizontal, flip.FlipVertical);

    bool CanBeEmptied(PlannedLevel plan, LevelService.FlipInfo flip)
    {
        var level = Read(plan.Name);
        SaveUtility.FlipLevelDto(level, flip);
        return new InvisibleBoard(level).CanBeEmptied();
    }

    LevelDto Read(string name) => LevelFile.Read(name, _game.App.Content.ReadText($"levels/{name}.json"));
}
