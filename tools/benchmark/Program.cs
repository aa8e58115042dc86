using System.Diagnostics;
using Benchmark;

// How fast the board is without a graphics card, and what that costs. Build with -c Release.
const int Arrows = 1000, InFlight = 50, Frames = 240;

// Those that leave while it is measured.
const int Spare = 200;

// About how long an arrow can be seen that leaves.
const int FramesInSight = 80;

using var stage = new Stage();
stage.Frame();
var start = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
var level = FullLevel.Make(Arrows + Spare, Stage.Width / (float)Stage.Height);

// Twice: the first time the runtime translates everything for good.
Measure[] results = [];
for (var run = 0; run < 2; run++)
{
    stage.Play(level);
    Run(30);
    stage.Show();
    var growing = new Measure($"{Arrows + Spare} arrows growing", 20, [.. Run(24)]);
    Run(120);
    var resting = new Measure($"{Arrows + Spare} arrows at rest", 0.3, [.. Run(Frames)]);
    var taps = new List<double>();
    var flying = new List<double>();
    for (var frame = -FramesInSight; frame < Frames; frame++)
    {
        taps.AddRange(stage.Tap((frame + 1) * InFlight / FramesInSight - frame * InFlight / FramesInSight));
        var time = stage.Frame();
        if (frame >= 0)
            flying.Add(time);
    }
    results = [growing, resting, new($"{InFlight} arrows in flight", 16, [.. flying]), new("a tap, with saving", 4, [.. taps])];
}

results =
[
    .. results,
    new("a screen made again", 16, [.. stage.MakeScreens()]),
    new("the road map opened", 100, [.. Enumerable.Range(200, 10).Select(stage.OpenRoadMap)]),
    new("the road map scrolled", 16, [.. stage.ScrollRoadMap(Frames)]),
];

Console.WriteLine($"{Stage.Width} x {Stage.Height}, {Environment.ProcessorCount} processors");
Console.WriteLine($"{"",-26}{"median",10}{"95 of 100",12}{"allowed",10}");
foreach (var result in results)
    Console.WriteLine($"{result.Name,-26}{result.Median,7:0.00} ms{result.Slow,9:0.00} ms{result.Most,7:0.0} ms");
var memory = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576.0;
Console.WriteLine($"First picture after {start:0} ms of 500. Memory at most {memory:0} MB of 200.");

var good = results.All(result => result.Median <= result.Most) && start <= 500 && memory <= 200;
Console.WriteLine(good ? "Everything is within its limits." : "Something is over its limit.");

IEnumerable<double> Run(int frames)
{
    var times = new double[frames];
    for (var i = 0; i < frames; i++)
        times[i] = stage.Frame();
    return times;
}
