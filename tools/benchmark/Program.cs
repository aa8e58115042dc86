using System.Diagnostics;
using Benchmark;
using Engine;

// Measures how fast the game is without a graphics card, and how much processor time and memory it takes. Run it in the project's
// folder, with -c Release.

// The time that a frame may take, so that 60 fit into a second.
const int MaxFrameMilliseconds = 16;

// Numbers of arrows on a full board: some that fly off together, many that follow, and all of them.
const int Some = 150, Many = 1000, All = Some + Many;

// The number of arrows that slide back and forth at the same time.
const int Crowd = 300;

// For arrows released at the same time: the frames until all of them fly, and how long they stay visible after that.
const int FramesToStart = 10, FramesInSight = 50;

// The memory that a frame may allocate.
const double MaxKilobytes = 8;

// The time that opening a screen may take, over all its frames.
const int MaxOpeningMilliseconds = 100;

// The time that a frame may take in which nothing moves, and so nothing is drawn.
const double MaxRestingMilliseconds = 0.3;

// Limits for the whole game: the time until its window opens, and its memory at any time.
const double MaxStartMilliseconds = 500, MaxMegabytes = 200;

// A level of average size, with 40 arrows.
const string UsualLevel = "level-086";

// The share of a processor that the game may use while it waits for the player.
const double IdleShare = 0.05;

// The first start may have to build the game, so only the second counts.
_ = RealStart.Milliseconds();
var start = RealStart.Milliseconds();

// Not measured, as the runtime compiles the code during the first run.
_ = PlayLevel(Stage.Width, Stage.Height);
_ = RestAtHome(Stage.Width, Stage.Height);

// Situations from normal play.
Measure[] results =
[
    .. PlayLevel(Stage.Width, Stage.Height), RestAtHome(Stage.Width, Stage.Height),
    .. PlayLevel(2 * Stage.Width, 2 * Stage.Height), RestAtHome(2 * Stage.Width, 2 * Stage.Height),
    .. PlayLevel(2 * Stage.Height, 2 * Stage.Width), RestAtHome(2 * Stage.Height, 2 * Stage.Width),
    .. OpenScreens(),
];
var memory = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576.0;

// Situations that are more extreme than any in play.
results = [.. results, .. FlyArrows(), .. SlideArrows()];

Console.WriteLine($"{Stage.Width} x {Stage.Height}, {Environment.ProcessorCount} processors");
Console.WriteLine($"{"",-26}{"median",10}{"95 of 100",12}{"allowed",10}{"processors",13}{"allocated",13}");
foreach (var result in results)
    Console.WriteLine(
        $"{result.Name,-26}{result.Median,7:0.00} ms{result.Slow,9:0.00} ms{result.MaxMilliseconds,7:0.0} ms{result.Processors,10:0.00} ms{result.Kilobytes,10:0.0} KB{(result.IsGood ? "" : "  over its limit")}");
Console.WriteLine($"The window is there after {start:0} ms of {MaxStartMilliseconds}. Memory at most {memory:0} MB of {MaxMegabytes}.");

var good = results.All(result => result.IsGood) && start <= MaxStartMilliseconds && memory <= MaxMegabytes;
Console.WriteLine(good ? "Everything is within its limits." : "Something is over its limit.");
return good ? 0 : 1;

static Measure[] PlayLevel(int width, int height)
{
    using var level = new PlayedLevel(UsualLevel, width, height);
    // Until the level has appeared.
    level.Run(600);
    return
    [
        Idle($"level waiting, {width} wide", level.Run(1200)),
        // The arrow needs fewer than 150 frames to fly out of the window. After that, nothing may be drawn for it.
        Idle("an arrow is out of sight", [.. level.TapOne(frames: 390).Skip(150)]),
        new("a tap every second", [.. level.TapOne(60), .. level.TapOne(60), .. level.TapOne(60)], MaxFrameMilliseconds),
        Idle("the last star pulsing", level.SpendStars(600)),
        new("its arrows in flight", [.. level.Clear(framesForEach: 12)], MaxFrameMilliseconds),
    ];
}

static Measure RestAtHome(int width, int height)
{
    using var stage = new Stage(width, height);
    stage.OpenRoadMap(level: 30);
    // The runtime still compiles in the background for some seconds.
    stage.Run(2400);
    return Idle($"home, {width} wide", stage.Run(600));
}

// Measures a game that waits for the player.
static Measure Idle(string name, Cost[] costs) => new(name, costs, MaxFrameMilliseconds) { MaxProcessors = IdleShare * 1000 / 60 };

static Measure[] OpenScreens()
{
    using var stage = new Stage();
    return
    [
        new("a screen made again", [.. stage.MakeScreens()], MaxFrameMilliseconds),
        new("the road map opened", [.. Enumerable.Range(200, 10).Select(stage.OpenRoadMap)], MaxOpeningMilliseconds),
        new("the road map scrolled", [.. stage.Scroll(240)], MaxFrameMilliseconds),
        new("the store opened", [.. Enumerable.Range(0, 10).Select(_ => stage.OpenStore())], MaxOpeningMilliseconds),
        new("its cards coming in", [.. stage.Run(60)], MaxFrameMilliseconds),
        new("the store scrolled", [.. stage.Scroll(240)], MaxFrameMilliseconds),
        new("the store at rest", [.. stage.Run(120).Skip(60)], MaxRestingMilliseconds),
        new("100 birds gathering", [.. stage.GatherBirds(180)], MaxFrameMilliseconds),
        new("the lava quest's road", [.. stage.LetBirdsJump(areAllSeen: false, 240)], MaxFrameMilliseconds),
        new("100 birds jumping", [.. stage.LetBirdsJump(areAllSeen: true, 240)], MaxFrameMilliseconds),
    ];
}

static Measure[] FlyArrows()
{
    using var stage = new Stage();
    var level = FullLevel.Make(All, Stage.Width / (float)Stage.Height);
    Measure[] results = [];
    // Only the second run counts, as the runtime compiles the code during the first.
    for (var run = 0; run < 2; run++)
    {
        stage.Play(level);
        stage.Run(30);
        stage.Show();
        var growing = new Measure($"{All} arrows growing", stage.Run(24), MaxMilliseconds: 20, MaxKilobytes);
        stage.Run(120);
        var resting = new Measure($"{All} arrows at rest", stage.Run(240), MaxRestingMilliseconds, MaxKilobytes);
        var taps = new Measure("a tap, with saving", stage.Tap(Some), MaxMilliseconds: 4);
        stage.Run(FramesToStart);
        var some = new Measure($"{Some} arrows in flight", stage.Run(FramesInSight), MaxMilliseconds: 15, MaxKilobytes);
        stage.Run(120);
        stage.Tap(Many);
        stage.Run(FramesToStart);
        // The limits are wide, as no player releases so many arrows at once, and each has its own trail, particles and dots.
        var many = new Measure($"{Many} arrows in flight", stage.Run(FramesInSight), MaxMilliseconds: 50, MaxKilobytes: 64);
        results = [growing, resting, some, many, taps];
    }
    return results;
}

static Measure[] SlideArrows()
{
    using var stage = new Stage();
    stage.Play(FullLevel.Make(Crowd, Stage.Width / (float)Stage.Height));
    stage.Run(30);
    return
    [
        new($"{Crowd} lines sliding", Slide(SlidingArrows.Line), MaxMilliseconds: 10, MaxKilobytes),
        new($"{Crowd} meshes sliding", Slide(SlidingArrows.Mesh), MaxMilliseconds: 20, MaxKilobytes),
    ];

    Cost[] Slide(Func<SceneObject, IReadOnlyList<Cell>, Action<float, Color>> make)
    {
        // Not measured, as the runtime compiles the code during the first run.
        stage.Slide(make, frames: 60);
        return stage.Slide(make, frames: 240);
    }
}
