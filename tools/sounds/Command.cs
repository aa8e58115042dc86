using System.Diagnostics;

/// <summary>Runs other programs.</summary>
static class Command
{
    public static void Run(string program, params string[] arguments)
    {
        using var running = Process.Start(program, arguments);
        running.WaitForExit();
        if (running.ExitCode != 0)
            throw new InvalidOperationException($"{program} has ended with {running.ExitCode}");
    }
}
