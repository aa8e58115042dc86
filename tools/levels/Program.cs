using System.Diagnostics;
using Infrastructure.JsonLevel;
using LevelMaker;

// Generates the levels that are planned in campaign.txt and golden-pool.txt, and writes them to the content folder:
//   dotnet run -c Release --project tools/levels
// Levels that were changed by hand stay as they are.
// With names of levels, or beginnings of names, it saves pictures of these levels to out/levels instead:
//   dotnet run -c Release --project tools/levels level-02 golden
var content = new LevelContent(Environment.CurrentDirectory);
try
{
    if (args.Length > 0)
    {
        var chosen = Plan.Campaign.Concat(Plan.GoldenPool).Where(plan => args.Any(plan.Name.StartsWith));
        Gallery.Draw(chosen.Select(plan => (plan, content.Read(plan))));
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
    PlannedLevel[] changed = [.. Plan.Campaign.Concat(Plan.GoldenPool).Where(content.IsChangedByHand)];
    content.Write(Make(Plan.Campaign), Make(Plan.GoldenPool));
    foreach (var plan in changed)
        Console.WriteLine($"{plan.Name} was changed by hand and stays as it is. Write \"drawn\" into {plan.Source}, or delete its file to have it generated again.");
    Console.WriteLine($"{Stopwatch.GetElapsedTime(start).TotalSeconds:0} seconds");

    MadeLevel[] Make(IReadOnlyList<PlannedLevel> plans) => MakeLevels([.. plans.Select(plan => changed.Contains(plan) ? plan with { IsMadeByHand = true } : plan)]);
}

MadeLevel[] MakeLevels(PlannedLevel[] plans)
{
    // Reads the levels made by hand first, so that a mistake in one of them is reported before the others are generated.
    (PlannedLevel Plan, LevelDto? Board)[] known = [.. plans.Select(plan => (plan, plan.IsMadeByHand ? content.ReadSolvable(plan) : null))];
    // "free" is the number of arrows that can leave at first. "queue" is the number of rounds if all free arrows leave at once.
    Console.WriteLine($"{"",-12}{"board",-22}{"arrows",7}{"difficulty",12}{"free",6}{"queue",7}{"seconds",9}{"limit",7}   wins: attentive, hasty, new, blind");
    var levels = new List<MadeLevel>();
    // The levels are made in parallel. Each is printed as soon as it and those before it are ready.
    var making = known.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered);
    foreach (var level in making.Select(static level => new MadeLevel(level.Plan, level.Board ?? Maker.Make(level.Plan))))
    {
        Print(level);
        levels.Add(level);
    }
    return [.. levels];
}

static void Print(MadeLevel level)
{
    var plan = level.Plan;
    var trial = level.Trial;
    var puzzle = level.Review.Puzzle;
    var limit = level.Limit;
    Console.Write($"{plan.Name,-12}{plan.Board,-22}{puzzle.Lines.Length,7}{puzzle.Difficulty,12:0.00}{puzzle.FreeAtFirst,6}{puzzle.Solve().Rounds,7}{trial.Seconds,9:0}{limit,7}");
    Console.WriteLine($"{trial.AttentiveWins(limit),18:0%}{trial.HastyWins(limit),7:0%}{trial.NewcomerWins(limit),5:0%}{trial.BlindWins(limit),7:0%}");
    foreach (var fault in level.Review.Faults)
        Console.WriteLine($"    {fault}");
}
