namespace Engine.Assets;

/// <summary>Thrown when a content file that the game needs is missing or invalid.</summary>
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

    /// <summary>
    /// Lists the keys of all files in a folder and its subfolders whose names have this ending, in alphabetical order.
    /// </summary>
    public IReadOnlyList<string> List(string key, string ending = "")
    {
        var folder = PathOf(key);
        if (!Directory.Exists(folder))
            return [];
        return [.. Directory.EnumerateFiles(folder, "*" + ending, SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(_root, path).Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>Returns the path of a file, or throws if the key leads out of the folder.</summary>
    string PathOf(string key)
    {
        var path = Path.GetFullPath(Path.Combine(_root, key));
        return path.StartsWith(_root, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"\"{key}\" leads out of the content folder", nameof(key));
    }
}
