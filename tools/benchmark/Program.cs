using System.Diagnostics;
using Benchmark;
using Engine;

// How fast the game draws without a graphics card, and what that costs: dotnet run -c Release --project tools/benchmark
Scene[] scenes =
[
    new("150 arrows, all moving", Arrows: 150, Moving: 150, MostMilliseconds: 15),
    new("1000 arrows, all moving", Arrows: 1000, Moving: 1000, MostMilliseconds: 20),
    new("1000 arrows, 50 moving", Arrows: 1000, Moving: 50, MostMilliseconds: 16),
    new("1000 arrows at rest", Arrows: 1000, Moving: 0, MostMilliseconds: 0.3),
];

using var stage = new Stage();
stage.Measure(scenes[0], frames: 1);
var start = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

Console.WriteLine($"{Stage.Width} x {Stage.Height}, {Environment.ProcessorCount} processors");
Console.WriteLine($"{"",-26}{"median",10}{"95 of 100",12}{"allowed",10}{"allocated",12}");
var results = scenes.Select(scene => stage.Measure(scene, frames: 300)).ToArray();
foreach (var (scene, result) in scenes.Zip(results))
    Console.WriteLine($"{scene.Name,-26}{result.Median,7:0.00} ms{result.Slow,9:0.00} ms{scene.MostMilliseconds,7:0.0} ms{result.Bytes,10:0} B");
var memory = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576.0;
Console.WriteLine($"First picture after {start:0} ms of 500. Memory at most {memory:0} MB of 200.");

var good = results.Zip(scenes).All(pair => pair.First.Median <= pair.Second.MostMilliseconds && pair.First.Bytes <= Stage.MostBytes)
           && start <= 500 && memory <= 200;
Console.WriteLine(good ? "Everything is within its limits." : "Something is over its limit.");
