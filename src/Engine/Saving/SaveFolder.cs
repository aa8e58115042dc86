namespace Engine.Saving;

/// <summary>
/// The folder with the player's files. One running game holds it: a second one would write its older progress over the
/// newer, so it may not start.
/// </summary>
public sealed class SaveFolder : ISaveFolder
{
    const int LinuxWouldBlock = 11, MacWouldBlock = 35;
    const int WindowsDiskFull = unchecked((int)0x80070070), NoSpace = 28;

    readonly string _path;
    readonly FileStream? _lock;

    /// <exception cref="AlreadyRunningException">Another running game holds the folder.</exception>
    public SaveFolder(string path)
    {
        _path = path;
        try
        {
            Directory.CreateDirectory(path);
            _lock = new(PathOf("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (error.HResult is Files.WindowsSharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            throw new AlreadyRunningException();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Error = error;
            Log.Error($"Nothing can be saved in {path}: {error.Message}");
        }
    }

    public Exception? Error { get; }

    public static bool IsDiskFull(Exception error) => error.HResult is WindowsDiskFull or NoSpace;

    public bool Has(string name) => File.Exists(PathOf(name));

    public byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    public void Write(string name, byte[] content)
    {
        Directory.CreateDirectory(_path);
        using var file = File.Create(PathOf(name));
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    public void Move(string from, string to) => Files.Replace(PathOf(from), PathOf(to));

    public void Dispose() => _lock?.Dispose();

    string PathOf(string name) => Path.Combine(_path, name);
}

/// <summary>The player has started the game a second time.</summary>
public sealed class AlreadyRunningException() : Exception("The game is running already");
