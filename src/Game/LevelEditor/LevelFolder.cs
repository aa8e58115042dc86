using System.Text.RegularExpressions;

namespace LevelEditor;

/// <summary>A folder in which levels are kept, one in each file.</summary>
public sealed partial class LevelFolder(string path)
{
    const string Ending = ".json";

    static readonly string InProject = Path.Combine("content", "levels");

    /// <summary>Whoever chooses a folder too far up doesn't have to wait for the whole disk.</summary>
    static readonly EnumerationOptions NotTooDeep = new() { RecurseSubdirectories = true, MaxRecursionDepth = 2 };

    public string FullPath { get; } = Path.GetFullPath(path);

    /// <summary>In the order of the alphabet.</summary>
    public IReadOnlyList<string> Names => Directory.Exists(FullPath)
        ? [.. Directory.EnumerateFiles(FullPath, $"*{Ending}", NotTooDeep).Select(static file => Path.GetFileNameWithoutExtension(file)).Where(IsName).Distinct().Order(StringComparer.Ordinal)]
        : [];

    /// <summary>That of the project in which the game was started: the running game has only a copy. Without one, a folder of its own.</summary>
    public static string FindUsual()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, InProject)))
                return Path.Combine(folder.FullName, InProject);
        return Path.Combine(Environment.CurrentDirectory, "levels");
    }

    /// <summary>A level's name becomes that of a file, on every system.</summary>
    public static bool IsName(string name) => NameRule.IsMatch(name);

    public bool Has(string name) => FindFile(name) != null;

    public string Read(string name) => File.ReadAllText(FindFile(name) ?? throw new FileNotFoundException($"{FullPath} has no {name}"));

    public DateTime ChangedAt(string name) => FindFile(name) is { } file ? File.GetLastWriteTimeUtc(file) : default;

    /// <summary>In the place of the level of this name, wherever below the folder it lies: of two the game wouldn't know which one is meant.</summary>
    public void Save(string name, string text)
    {
        if (!IsName(name))
            throw new ArgumentException($"\"{name}\" is no name for a level", nameof(name));
        Directory.CreateDirectory(FullPath);
        File.WriteAllText(FindFile(name) ?? Path.Combine(FullPath, name + Ending), text);
    }

    string? FindFile(string name) => Directory.Exists(FullPath) && IsName(name)
        ? Directory.EnumerateFiles(FullPath, name + Ending, NotTooDeep).FirstOrDefault()
        : null;

    [GeneratedRegex("^[A-Za-z0-9-]+\\z")]
    private static partial Regex NameRule { get; }
}
