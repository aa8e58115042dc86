using System.Diagnostics;
using Benchmark;
using Engine;

// How fast the board is without a graphics card, and what that costs. Build with -c Release.
const int Many = 1000, Some = 150, All = Many + Some, Crowd = 300;

// Of arrows that are let go at the same time: from when on all of them fly, and how long they can be seen then.
const int FramesToStart = 10, FramesInSight = 50;

const double MostKilobytes = 8;

using var stage = new Stage();
stage.Frame();
var start = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
var level = FullLevel.Make(All, Stage.Width / (float)Stage.Height);

// Twice: the first time the runtime translates everything for good.
Measure[] results = [];
for (var run = 0; run < 2; run++)
{
    stage.Play(level);
    Run(30);
    stage.Show();
    var growing = new Measure($"{All} arrows growing", [.. Run(24)], 20, MostKilobytes);
    Run(120);
    var resting = new Measure($"{All} arrows at rest", [.. Run(240)], 0.3, MostKilobytes);
    var taps = new Measure("a tap, with saving", [.. stage.Tap(Some)], 4);
    Run(FramesToStart);
    var some = new Measure($"{Some} arrows in flight", [.. Run(FramesInSight)], 15, MostKilobytes);
    Run(120);
    _ = stage.Tap(Many).Count();
    Run(FramesToStart);
    // Nobody lets so many go at once, each with its trail, its barbs and its dots: how they move alone is what growing measures.
    var many = new Measure($"{Many} arrows in flight", [.. Run(FramesInSight)], 50, 64);
    results = [growing, resting, some, many, taps];
}

stage.Play(FullLevel.Make(Crowd, Stage.Width / (float)Stage.Height));
Run(30);
results =
[
    .. results,
    new($"{Crowd} lines sliding", [.. Slide(SlidingArrows.Line)], 10, MostKilobytes),
    new($"{Crowd} meshes sliding", [.. Slide(SlidingArrows.Mesh)], 20, MostKilobytes),
    new("a screen made again", [.. stage.MakeScreens()], 16),
    new("the road map opened", [.. Enumerable.Range(200, 10).Select(stage.OpenRoadMap)], 100),
    new("the road map scrolled", [.. stage.ScrollRoadMap(240)], 16),
    new("100 birds gathering", [.. stage.GatherBirds(180)], 16),
    new("the lava quest's road", [.. stage.LetBirdsJump(areAllSeen: false, 240)], 16),
    new("100 birds jumping", [.. stage.LetBirdsJump(areAllSeen: true, 240)], 16),
];

Console.WriteLine($"{Stage.Width} x {Stage.Height}, {Environment.ProcessorCount} processors");
Console.WriteLine($"{"",-26}{"median",10}{"95 of 100",12}{"allowed",10}{"allocated",13}");
foreach (var result in results)
    Console.WriteLine($"{result.Name,-26}{result.Median,7:0.00} ms{result.Slow,9:0.00} ms{result.MostMilliseconds,7:0.0} ms{result.Kilobytes,10:0.0} KB");
var memory = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576.0;
Console.WriteLine($"First picture after {start:0} ms of 500. Memory at most {memory:0} MB of 200.");

var good = results.All(result => result.IsGood) && start <= 500 && memory <= 200;
Console.WriteLine(good ? "Everything is within its limits." : "Something is over its limit.");

IEnumerable<Cost> Slide(Func<SceneObject, IReadOnlyList<Cell>, Action<float, Color>> make)
{
    _ = stage.Slide(make, 60).Count();
    return stage.Slide(make, 240);
}

IEnumerable<Cost> Run(int frames)
{
    var costs = new Cost[frames];
    for (var i = 0; i < frames; i++)
        costs[i] = stage.Frame();
    return costs;
}
