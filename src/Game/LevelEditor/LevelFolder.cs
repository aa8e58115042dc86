using System.Text.RegularExpressions;

namespace LevelEditor;

/// <summary>A folder of level files.</summary>
public sealed partial class LevelFolder(string path)
{
    const string Ending = ".json";

    static readonly string InProject = Path.Combine("content", "levels");

    /// <summary>
    /// Limits the search to two levels of subfolders, in case the developer chooses a folder high up in the tree.
    /// </summary>
    static readonly EnumerationOptions NotTooDeep = new() { RecurseSubdirectories = true, MaxRecursionDepth = 2 };

    public string FullPath { get; } = Path.TrimEndingDirectorySeparator(Path.GetFullPath(WithUserFolder(path)));

    /// <summary>Whether this is the usual folder. Levels in other folders can have the same names as the levels there.</summary>
    public bool IsUsual => FullPath == FindUsual();

    /// <summary>The project whose game has its levels in this folder; null if it is any other folder.</summary>
    public string? Project => FullPath.EndsWith(Path.DirectorySeparatorChar + InProject) ? FullPath[..^(InProject.Length + 1)] : null;

    /// <summary>The names of the levels in the folder and its subfolders, in alphabetical order.</summary>
    public IReadOnlyList<string> Names => Directory.Exists(FullPath)
        ? [.. Directory.EnumerateFiles(FullPath, $"*{Ending}", NotTooDeep).Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(IsName).Distinct().Order(StringComparer.Ordinal)]
        : [];

    /// <summary>The files of all levels, and when each was last changed.</summary>
    public IReadOnlyList<(string Path, DateTime ChangedAt)> Files => Directory.Exists(FullPath)
        ? [.. new DirectoryInfo(FullPath).EnumerateFiles($"*{Ending}", NotTooDeep).Select(static file => (file.FullName, file.LastWriteTimeUtc))]
        : [];

    /// <summary>
    /// Returns the levels folder of the project in which the game was started, as the game itself only has a copy. Outside of a
    /// project, returns "levels" in the current folder.
    /// </summary>
    public static string FindUsual()
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, InProject)))
                return Path.Combine(folder.FullName, InProject);
        return Path.Combine(Environment.CurrentDirectory, "levels");
    }

    /// <summary>Whether this is a valid level name, which works as a file name on all systems.</summary>
    public static bool IsName(string name) => NameRule.IsMatch(name);

    public bool Has(string name) => FindFile(name) != null;

    /// <summary>Returns the file of the level. A level that doesn't exist yet belongs directly into the folder.</summary>
    public string PathOf(string name) => FindFile(name) ?? Path.Combine(FullPath, name + Ending);

    public string Read(string name) => File.ReadAllText(FindFile(name) ?? throw new FileNotFoundException($"{FullPath} has no {name}"));

    /// <summary>
    /// Returns when the level was last changed, or any file beside it was added, renamed or deleted: a renamed file keeps its own time.
    /// </summary>
    public DateTime ChangedAt(string name) => FindFile(name) is { } file
        ? new[] { File.GetLastWriteTimeUtc(file), Directory.GetLastWriteTimeUtc(Path.GetDirectoryName(file)!) }.Max()
        : default;

    /// <summary>
    /// Saves a level. Replaces a level of the same name even in a subfolder, as the game identifies levels by name alone.
    /// </summary>
    public void Save(string name, string text)
    {
        if (!IsName(name))
            throw new ArgumentException($"\"{name}\" is no name for a level", nameof(name));
        Directory.CreateDirectory(FullPath);
        File.WriteAllText(PathOf(name), text);
    }

    string? FindFile(string name) => Directory.Exists(FullPath) && IsName(name)
        ? Directory.EnumerateFiles(FullPath, name + Ending, NotTooDeep).FirstOrDefault()
        : null;

    /// <summary>Returns the path with the user's folder in place of a "~" at its beginning.</summary>
    static string WithUserFolder(string path) =>
        path == "~" || path.StartsWith("~/") ? Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) + path[1..] : path;

    [GeneratedRegex("^[A-Za-z0-9-]+\\z")]
    private static partial Regex NameRule { get; }
}
