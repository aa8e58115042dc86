using System.Diagnostics;
using System.Globalization;

namespace Benchmark;

/// <summary>Starts the game as the player does, on a virtual screen.</summary>
static class RealStart
{
    /// <summary>How long the player waits for the window. The first time the game may have to be built before.</summary>
    public static double Milliseconds()
    {
        var saves = Directory.CreateTempSubdirectory("fletch-benchmark-");
        var start = new ProcessStartInfo("tools/see", ["--size", "540x960", "window", "120", "close", "end", "10", "--", "./play"])
        {
            RedirectStandardOutput = true,
            Environment = { ["FLETCH_FOLDER"] = saves.FullName },
        };
        using var see = Process.Start(start)!;
        var told = see.StandardOutput.ReadToEnd();
        see.WaitForExit();
        saves.Delete(recursive: true);
        // "window: Fletch 486x864 after 0.42 s"
        return 1000 * double.Parse(told.Split(" after ")[1].Split(' ')[0], CultureInfo.InvariantCulture);
    }
}
