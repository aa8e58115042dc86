using System.Text;

namespace Engine.Saving;

/// <summary>
/// Keeps the log of this run for whoever wants to know later what has happened: in the given folder or, as soon as nothing can be
/// written there, in one of its own among the system's temporary files.
/// </summary>
public sealed class LogFile : IDisposable
{
    const string Name = "log.txt";

    readonly Lock _gate = new();
    readonly Queue<Func<string>> _folders;
    FileStream? _file;

    public LogFile(string folder)
    {
        _folders = new([() => Directory.CreateDirectory(folder).FullName, () => Directory.CreateTempSubdirectory($"{Path.GetFileName(folder)}-").FullName]);
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        // Another thread may still be about to write.
        lock (_gate)
        {
            _folders.Clear();
            _file?.Dispose();
            _file = null;
        }
    }

    void Write(LogLevel level, string text)
    {
        var line = Encoding.UTF8.GetBytes($"{DateTime.Now:HH:mm:ss} {level}: {text}{Environment.NewLine}");
        lock (_gate)
            while (!TryWrite(line) && _folders.Count > 0)
                TryOpen(_folders.Dequeue());
    }

    bool TryWrite(byte[] line)
    {
        try
        {
            _file?.Write(line);
            return _file != null;
        }
        catch (IOException)
        {
            return false;
        }
    }

    void TryOpen(Func<string> folder)
    {
        _file?.Dispose();
        _file = null;
        try
        {
            // Without a buffer: what is written when the game breaks down is there, too.
            _file = new(Path.Combine(folder(), Name), FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
