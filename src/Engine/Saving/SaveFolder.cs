namespace Engine.Saving;

/// <summary>
/// The folder with the player's files, locked by the running game. A second game that uses it can't start, as it would overwrite
/// newer progress with older.
/// </summary>
public sealed class SaveFolder : ISaveFolder
{
    // Error codes of the operating systems, as in Exception.HResult.
    const int LinuxWouldBlock = 11, MacWouldBlock = 35;
    const int WindowsDiskFull = unchecked((int)0x80070070), NoSpace = 28;

    readonly string _path;
    readonly FileStream? _lock;

    /// <exception cref="AlreadyRunningException">Another running game has locked the folder.</exception>
    public SaveFolder(string path)
    {
        _path = path;
        try
        {
            Directory.CreateDirectory(path);
            _lock = Lock(PathOf("lock"));
        }
        catch (IOException error) when (error.HResult is Files.WindowsSharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            throw new AlreadyRunningException();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The game can start without the lock. If nothing can be saved either, the first write reports it.
            Log.Error($"{path} can't be locked: {error.Message}");
        }
    }

    public static bool IsDiskFull(Exception error) => error.HResult is WindowsDiskFull or NoSpace;

    /// <summary>
    /// Whether the file exists. Throws if the user may not list the folder, where <see cref="File.Exists"/> would return false.
    /// </summary>
    public bool Has(string name) => Directory.Exists(_path) && Directory.EnumerateFiles(_path, name).Any();

    public byte[] Read(string name) => Files.Read(PathOf(name));

    public void Write(string name, byte[] content)
    {
        Directory.CreateDirectory(_path);
        var path = PathOf(name);
        try
        {
            using var file = Files.Create(path);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch
        {
            Files.Delete(path);
            throw;
        }
    }

    public void Move(string from, string to) => Files.Replace(PathOf(from), PathOf(to));

    public void Dispose() => _lock?.Dispose();

    /// <summary>
    /// Opens the lock file, which keeps a second game from starting. A file that another user has created can only be opened for
    /// reading. This locks it too, so even the games of two users can't share the folder.
    /// </summary>
    static FileStream Lock(string file)
    {
        foreach (var access in (ReadOnlySpan<FileAccess>)[FileAccess.ReadWrite, FileAccess.Read])
            try
            {
                return Open(access);
            }
            catch (UnauthorizedAccessException)
            {
            }
        // After a start as root, the file may not even be readable, but the folder's owner can replace it.
        File.Delete(file);
        return Open(FileAccess.ReadWrite);

        FileStream Open(FileAccess access) => new(file, FileMode.OpenOrCreate, access, FileShare.None);
    }

    string PathOf(string name) => Path.Combine(_path, name);
}

/// <summary>Thrown when the game is started while it is already running.</summary>
public sealed class AlreadyRunningException() : Exception("The game is running already");
