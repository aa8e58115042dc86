using System.Text.RegularExpressions;
using Engine;
using Engine.Saving;

namespace EngineTests.Saving;

public sealed class LogFileTests : IDisposable
{
    readonly DirectoryInfo _temporary = Directory.CreateTempSubdirectory("fletch-test-");

    public void Dispose() => _temporary.Delete(recursive: true);

    [Fact]
    public void TheLogIsWrittenToAWritableFolder()
    {
        var saved = Path.Combine(_temporary.FullName, "saved");
        Assert.Contains("Error: first", LogIn(saved));
        Assert.DoesNotContain("Error: first", LogIn(saved, "second"));      // each run replaces the log

        // A folder inside log.txt can't be created, as that is a file. The log is then written to the system's temporary folder.
        var name = Path.GetRandomFileName();
        LogIn(Path.Combine(saved, "log.txt", name));
        var elsewhere = Assert.Single(Directory.GetDirectories(Path.GetTempPath(), $"{name}-*"));
        Assert.Contains("Error: first", File.ReadAllText(Path.Combine(elsewhere, "log.txt")));
        Directory.Delete(elsewhere, recursive: true);
    }

    [Fact]
    public void AnErrorInEveryFrameDoesNotFillTheDisk()
    {
        using (new LogFile(_temporary.FullName))
            for (var frame = 0; frame < 1000; frame++)
            {
                Log.Error("one");
                Log.Error("another\nwith its place");
            }
        var file = Path.Combine(_temporary.FullName, "log.txt");
        var lines = File.ReadLines(file).Select(static line => Regex.Replace(line, "^[0-9:]+ ", ""));
        Assert.Equal(["Error: one", "Error: another", "with its place", "999 times more: Error: one", "999 times more: Error: another"], lines);

        using (new LogFile(_temporary.FullName))
            for (var letter = 'a'; letter < 'z'; letter++)
                Log.Error(new(letter, 500_000));
        Assert.EndsWith("The log is full", File.ReadAllText(file));
        Assert.InRange(new FileInfo(file).Length, 5_000_000, 5_500_000);
    }

    [Fact]
    public void TheLogGoesOnWhenItsTerminalIsClosed()
    {
        var terminal = Console.Error;
        try
        {
            foreach (var error in (Exception[])[new IOException(), new UnauthorizedAccessException()])
            {
                Console.SetError(new ClosedTerminal(error));
                Assert.Contains($"Error: {error.Message}", LogIn(_temporary.FullName, error.Message));
            }
        }
        finally
        {
            Console.SetError(terminal);
        }
    }

    static string LogIn(string folder, string text = "first")
    {
        using (new LogFile(folder))
            Log.Error(text);
        var file = Path.Combine(folder, "log.txt");
        return File.Exists(file) ? File.ReadAllText(file) : "";
    }

    sealed class ClosedTerminal(Exception error) : StringWriter
    {
        public override void WriteLine(string? value) => throw error;
    }
}
