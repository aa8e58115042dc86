using System.Text.RegularExpressions;

namespace LevelEditor;

/// <summary>A folder in which levels are kept, one in each file.</summary>
public sealed partial class LevelFolder(string path)
{
    const string Ending = ".json";

    static readonly string InProject = Path.Combine("content", "levels");

    /// <summary>A folder chosen too far up must not lead through the whole disk.</summary>
    static readonly EnumerationOptions NotTooDeep = new() { RecurseSubdirectories = true, MaxRecursionDepth = 2 };

    public string FullPath { get; } = Path.GetFullPath(path);

    /// <summary>Levels in other folders may have the names of those in the usual one.</summary>
    public bool IsUsual => FullPath == FindUsual();

    /// <summary>In alphabetical order.</summary>
    public IReadOnlyList<string> Names => Directory.Exists(FullPath)
        ? [.. Directory.EnumerateFiles(FullPath, $"*{Ending}", NotTooDeep).Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(IsName).Distinct().Order(StringComparer.Ordinal)]
        : [];

    /// <summary>
    /// That of the project in which the game was started, as the running game has only a copy of the levels. Without a project,
    /// a folder where the game was started.
    /// </summary>
    public static string FindUsual()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, InProject)))
                return Path.Combine(folder.FullName, InProject);
        return Path.Combine(Environment.CurrentDirectory, "levels");
    }

    /// <summary>A level's name must do as the name of a file, on every system.</summary>
    public static bool IsName(string name) => NameRule.IsMatch(name);

    public bool Has(string name) => FindFile(name) != null;

    public string Read(string name) => File.ReadAllText(FindFile(name) ?? throw new FileNotFoundException($"{FullPath} has no {name}"));

    public DateTime ChangedAt(string name) => FindFile(name) is { } file ? File.GetLastWriteTimeUtc(file) : default;

    /// <summary>Replaces the level of this name, wherever below the folder it lies: the game couldn't tell two of them apart.</summary>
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
