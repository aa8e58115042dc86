using System.Text;

namespace Engine.Saving;

/// <summary>
/// Writes the log of this run to a file in the given folder or, if that can't be written to, in a new folder among the system's
/// temporary files. Repeated entries are only counted, so that a fault in every frame doesn't fill the disk.
/// </summary>
public sealed class LogFile : IDisposable
{
    const string Name = "log.txt";
    const int MaxBytes = 5_000_000;

    /// <summary>The number of recent entries that a new one is compared with to find repetitions.</summary>
    const int MaxRecent = 8;

    readonly Lock _gate = new();

    /// <summary>The folders that haven't been tried yet. Each function creates its folder and returns the path.</summary>
    readonly Queue<Func<string>> _folders;

    /// <summary>The most recent different entries, and how often each has been repeated since it was written.</summary>
    readonly OrderedDictionary<string, int> _recent = [];

    FileStream? _file;

    public LogFile(string folder)
    {
        _folders = new([() => Directory.CreateDirectory(folder).FullName, () => Directory.CreateTempSubdirectory($"{Path.GetFileName(folder)}-").FullName]);
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        // Another thread may still be about to write. Without folders to try, it can't open a new file.
        lock (_gate)
        {
            while (_recent.Count > 0)
                RemoveOldest();
            _folders.Clear();
            _file?.Dispose();
            _file = null;
        }
    }

    void Write(LogLevel level, string text)
    {
        var entry = $"{level}: {text}";
        lock (_gate)
        {
            if (_recent.Remove(entry, out var repetitions))
            {
                _recent.Add(entry, repetitions + 1);
                return;
            }
            if (_recent.Count == MaxRecent)
                RemoveOldest();
            _recent.Add(entry, 0);
            Append(entry);
        }
    }

    void RemoveOldest()
    {
        var (entry, repetitions) = _recent.GetAt(0);
        _recent.RemoveAt(0);
        if (repetitions > 0)
            Append($"{repetitions} times more: {entry.Split('\r', '\n')[0]}");
    }

    void Append(string entry)
    {
        var line = Encoding.UTF8.GetBytes($"{DateTime.Now:HH:mm:ss} {entry}{Environment.NewLine}");
        while (!TryWrite(line) && _folders.Count > 0)
            TryOpen(_folders.Dequeue());
    }

    /// <summary>Writes a line, or drops it if the log is full. Returns false if another folder has to be tried.</summary>
    bool TryWrite(byte[] line)
    {
        try
        {
            if (_file?.Position < MaxBytes)
            {
                _file.Write(line);
                if (_file.Position >= MaxBytes)
                    _file.Write("The log is full"u8);
            }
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
            _file = Files.Create(Path.Combine(folder(), Name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
