using System.Diagnostics;
using Infrastructure.JsonLevel;
using LevelMaker;

// Generates the levels that are planned in campaign.txt and golden-pool.txt, and writes them to the content folder:
//   dotnet run -c Release --project tools/levels
// With names of levels, or beginnings of names, it saves pictures of these levels to out/levels instead:
//   dotnet run -c Release --project tools/levels level-02 golden
const string Content = "content";

var content = new LevelContent(Content);
try
{
    if (args.Length > 0)
    {
        var chosen = Plan.Campaign.Concat(Plan.GoldenPool).Where(plan => args.Any(plan.Name.StartsWith));
        Gallery.Draw(chosen.Select(plan => (plan, Read(plan))));
    }
    else
        MakeAll();
    return 0;
}
catch (InvalidDataException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

void MakeAll()
{
    var start = Stopwatch.GetTimestamp();
    content.WriteLists(Make(Plan.Campaign), Make(Plan.GoldenPool));
    Console.WriteLine($"{Stopwatch.GetElapsedTime(start).TotalSeconds:0} seconds");
}

// Returns the levels with their limits. A limit is the number of mistakes that a level allows, or its seconds.
(PlannedLevel Plan, int Limit)[] Make(IReadOnlyList<PlannedLevel> plans)
{
    // "free" is the number of arrows that can leave at first. "queue" is the number of rounds if all free arrows leave at once.
    Console.WriteLine($"{"",-12}{"board",-22}{"arrows",7}{"difficulty",12}{"free",6}{"queue",7}{"seconds",9}{"limit",7}   wins: attentive, hasty, new, blind");
    var levels = new List<(PlannedLevel Plan, int Limit)>();
    // The levels are made in parallel. Each is printed as soon as it and those before it are ready.
    foreach (var (plan, review, trial) in plans.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(MakeOne))
    {
        var limit = trial.FindLimit();
        Print(plan, review, trial, limit);
        levels.Add((plan, limit));
    }
    return [.. levels];
}

(PlannedLevel Plan, Review Review, Trial Trial) MakeOne(PlannedLevel plan)
{
    var level = plan.IsMadeByHand ? Read(plan) : Maker.Make(plan);
    if (!plan.IsMadeByHand)
        content.Write(plan, level);
    var review = Review.Of(plan, level);
    return (plan, review, new Trial(plan, review.Puzzle));
}

static void Print(PlannedLevel plan, Review review, Trial trial, int limit)
{
    var puzzle = review.Puzzle;
    Console.Write($"{plan.Name,-12}{plan.Board,-22}{puzzle.Lines.Length,7}{puzzle.Difficulty,12:0.00}{puzzle.FreeAtFirst,6}{puzzle.Solve().Rounds,7}{trial.Seconds,9:0}{limit,7}");
    Console.WriteLine($"{trial.AttentiveWins(limit),18:0%}{trial.HastyWins(limit),7:0%}{trial.NewcomerWins(limit),5:0%}{trial.BlindWins(limit),7:0%}");
    foreach (var fault in review.Faults)
        Console.WriteLine($"    {fault}");
}

static LevelDto Read(PlannedLevel plan) => LevelFile.Read(plan.Name, File.ReadAllText(Path.Combine(Content, "levels", $"{plan.Name}.json")));
