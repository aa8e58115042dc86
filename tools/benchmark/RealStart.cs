using System.Diagnostics;
using System.Globalization;

namespace Benchmark;

/// <summary>Starts the game like a player would, on a virtual screen.</summary>
static class RealStart
{
    /// <summary>Returns the milliseconds until the window opens. The first call may have to build the game before.</summary>
    public static double Milliseconds()
    {
        var saves = Directory.CreateTempSubdirectory("fletch-benchmark-");
        // Waits up to 120 seconds for the window, closes it, and waits up to 10 for the end of the game.
        var start = new ProcessStartInfo("tools/see", ["--size", "540x960", "window", "120", "close", "end", "10", "--", "./play"])
        {
            RedirectStandardOutput = true,
            Environment = { ["FLETCH_FOLDER"] = saves.FullName },
        };
        using var see = Process.Start(start)!;
        var output = see.StandardOutput.ReadToEnd();
        see.WaitForExit();
        saves.Delete(recursive: true);
        // The output has the form "window: Fletch 486x864 after 0.42 s".
        return 1000 * double.Parse(output.Split(" after ")[1].Split(' ')[0], CultureInfo.InvariantCulture);
    }
}
