namespace Engine.Saving;

/// <summary>
/// A file that can be read again even if the game ends while writing it. New content goes to a second file, which then replaces
/// the first. The previous version is kept as a backup; a damaged one is renamed and never overwritten.
/// </summary>
public sealed class SafeFile(ISaveFolder folder, string name)
{
    readonly string _new = name + ".new", _previous = name + ".old";

    /// <summary>Whether the file is intact, so that it can become the backup.</summary>
    bool _isGood;

    /// <summary>The reason why neither the file nor its backup could be read, or null.</summary>
    public Exception? Error { get; private set; }

    /// <summary>
    /// Reads the file, or its backup if the file is missing or damaged; null if neither can be read. The
    /// parser must throw if the content is damaged.
    /// </summary>
    /// <exception cref="UnreadableException">
    /// The file can't be used now, but its content may be intact. Nothing has been changed.
    /// </exception>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        var content = TryRead(name, parse);
        _isGood = content != null;
        content ??= TryRead(_previous, parse);
        if (content != null)
            Error = null;
        return content;
    }

    /// <summary>
    /// Replaces the content. If this is interrupted at any step, either the old content or the new can still be read. Call
    /// <see cref="Read"/> first: an old file that hasn't been read is set aside as damaged.
    /// </summary>
    public void Write(byte[] content)
    {
        folder.Write(_new, content);
        if (folder.Has(name))
        {
            if (_isGood)
                folder.Move(name, _previous);
            else
                // It is damaged, and renaming it after reading has failed.
                SetAside(name);
        }
        _isGood = true;
        folder.Move(_new, name);
    }

    T? TryRead<T>(string file, Func<byte[], T> parse) where T : class
    {
        try
        {
            return folder.Has(file) ? parse(folder.Read(file)) : null;
        }
        catch (Exception error) when (Files.IsRefusal(error))
        {
            throw new UnreadableException(file, error);
        }
        catch (Exception error)
        {
            Error = error;
            Log.Error($"The saved file \"{file}\" can't be read: {error.Message}");
        }
        try
        {
            SetAside(file);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Setting \"{file}\" aside");
        }
        return null;
    }

    void SetAside(string file)
    {
        var number = 1;
        while (folder.Has($"{file}.damaged-{number}"))
            number++;
        var aside = $"{file}.damaged-{number}";
        folder.Move(file, aside);
        Log.Warning($"The saved file \"{file}\" is kept as \"{aside}\"");
    }
}

/// <summary>Thrown when a saved file exists, but the user may not read it or another program has locked it.</summary>
public sealed class UnreadableException(string file, Exception reason) : Exception($"The saved file \"{file}\" may not be read: {reason.Message}", reason)
{
    /// <summary>Whether another program has locked the file, so that it can be read later.</summary>
    public bool IsLocked { get; } = Files.IsLocked(reason);
}
