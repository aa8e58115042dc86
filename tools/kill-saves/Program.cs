// Kills a game that saves constantly, at random moments, and checks the files that it has left.
//   dotnet run --project tools/kill-saves [TIMES]
// The exit status is 1 if the saved values weren't from the same moment, or were more than a second old.
//
// Kills the whole game during purchases, and checks that the player gets each paid purchase exactly once.
//   dotnet run --project tools/kill-saves purchases [TIMES]
// The exit status is 1 if a purchase was lost or given twice.

using System.Diagnostics;
using Engine;
using Engine.Saving;
using KillSaves;

const int Numbers = 500, MaxLetters = 50_000;
const double MaxAgeSeconds = 1;

// With these arguments, the program starts itself as the game to kill. Neither method returns.
if (args is ["play", var playFolder, var rhythm])
    Play(playFolder, savesEveryFrame: rhythm == "hasty");
if (args is ["buy", var buyerFolder, var lastMoment])
    Buyer.Play(buyerFolder, int.Parse(lastMoment));
if (args is ["purchases", ..])
    return Purchases.EndAtEachMoment() & Purchases.KillAtRandom(args.Length > 1 ? int.Parse(args[1]) : 100) ? 0 : 1;

var times = args.Length > 0 ? int.Parse(args[0]) : 50;
var folder = Directory.CreateTempSubdirectory("kill-saves-").FullName;
var torn = 0;
var late = 0;
var oldest = 0.0;
var inWrite = 0;
for (var i = 0; i < times; i++)
{
    // Every other game lets the store decide when to write, and runs for more than a second so that old data would show.
    var isHasty = i % 2 == 0;
    var killedAt = KillAfter(isHasty ? Random.Shared.NextDouble() * 0.3 : 1 + Random.Shared.NextDouble(), isHasty ? "hasty" : "calm");
    if (File.Exists(Path.Combine(folder, "store.new")))
        inWrite++;
    using var saves = new SaveFolder(folder);
    using var store = new KeyValueStore(saves);
    if (!IsWhole(store) || Directory.GetFiles(folder, "*damaged*").Length > 0)
        torn++;
    if (isHasty)
        continue;
    // Timestamps of all processes count from the start of the machine, so they can be compared.
    var age = Stopwatch.GetElapsedTime(long.Parse(store.GetString("time", "0")), killedAt).TotalSeconds;
    oldest = Math.Max(oldest, age);
    if (age > MaxAgeSeconds)
        late++;
}
Directory.Delete(folder, recursive: true);
Console.WriteLine($"{times} kills, {inWrite} in the middle of a write: {torn} torn, {late} too old, the oldest state was {oldest:0.00} s old");
return torn + late > 0 ? 1 : 0;

long KillAfter(double seconds, string rhythm)
{
    using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["play", folder, rhythm]) { RedirectStandardOutput = true })!;
    game.StandardOutput.ReadLine();
    Thread.Sleep(TimeSpan.FromSeconds(seconds));
    var now = Stopwatch.GetTimestamp();
    game.Kill();
    game.WaitForExit();
    return now;
}

static void Play(string folder, bool savesEveryFrame)
{
    using var app = new App(new Platform { SaveFolder = folder });
    for (var frame = app.Store.GetInt("0") + 1; ; frame++)
    {
        for (var i = 0; i < Numbers; i++)
            app.Store.SetInt($"{i}", frame);
        app.Store.SetString("text", TextOf(frame));
        app.Store.SetString("time", $"{Stopwatch.GetTimestamp()}");
        if (savesEveryFrame)
            app.Store.Save();
        app.Step(1 / 60f);
        Thread.Sleep(TimeSpan.FromSeconds(1 / 60.0));
        if (Time.Frame == 1)
            Console.WriteLine("playing");
    }
}

// Whether all values are from the same frame. In frame 0, nothing has been saved yet.
static bool IsWhole(KeyValueStore store)
{
    var frame = store.GetInt("0");
    return Enumerable.Range(0, Numbers).All(i => store.GetInt($"{i}") == frame) && store.GetString("text") == (frame == 0 ? "" : TextOf(frame));
}

// Returns a text whose length differs much from frame to frame, so that the file's length changes too.
static string TextOf(int frame) => new((char)('a' + frame % 26), frame * 997 % MaxLetters);
