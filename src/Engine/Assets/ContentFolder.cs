namespace Engine.Assets;

/// <summary>A file without which there is no game is missing, or something in it is wrong.</summary>
public sealed class ContentException(string message) : Exception(message);

/// <summary>
/// The files that authors edit without compiling. A key is a path below the folder, with forward slashes:
/// "levels/first.json".
/// </summary>
public sealed class ContentFolder(string folder)
{
    readonly string _root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;

    public bool Has(string key) => File.Exists(PathOf(key));

    public string ReadText(string key) => File.ReadAllText(PathOf(key));

    public Stream Open(string key) => File.OpenRead(PathOf(key));

    /// <summary>The keys of all files in a folder and below whose names end like this, in the order of the alphabet.</summary>
    public IReadOnlyList<string> List(string key, string ending = "")
    {
        var folder = PathOf(key);
        if (!Directory.Exists(folder))
            return [];
        return [.. Directory.EnumerateFiles(folder, "*" + ending, SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(_root, path).Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>Where the file lies. A key that leads out of the folder is refused.</summary>
    string PathOf(string key)
    {
        var path = Path.GetFullPath(Path.Combine(_root, key));
        return path.StartsWith(_root, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"\"{key}\" leads out of the content folder", nameof(key));
    }
}
