using Engine;
using Engine.Saving;

namespace EngineTests.Saving;

public sealed class LogFileTests : IDisposable
{
    readonly DirectoryInfo _temporary = Directory.CreateTempSubdirectory("fletch-test-");

    public void Dispose() => _temporary.Delete(recursive: true);

    [Fact]
    public void TheLogIsWhereItCanBeWritten()
    {
        var saved = Path.Combine(_temporary.FullName, "saved");
        Assert.Contains("Error: first", LogIn(saved));
        Assert.DoesNotContain("Error: first", LogIn(saved, "second"));

        // A file stands where the folder should be.
        var name = Path.GetRandomFileName();
        LogIn(Path.Combine(saved, "log.txt", name));
        var elsewhere = Assert.Single(Directory.GetDirectories(Path.GetTempPath(), $"{name}-*"));
        Assert.Contains("Error: first", File.ReadAllText(Path.Combine(elsewhere, "log.txt")));
        Directory.Delete(elsewhere, recursive: true);
    }

    static string LogIn(string folder, string text = "first")
    {
        using (new LogFile(folder))
            Log.Error(text);
        var file = Path.Combine(folder, "log.txt");
        return File.Exists(file) ? File.ReadAllText(file) : "";
    }
}
