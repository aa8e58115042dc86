namespace Engine.Saving;

/// <summary>
/// A file that is whole at any moment. New content goes to a file of its own first; the last good one is kept beside it; a
/// damaged one is set aside and never written over.
/// </summary>
public sealed class SafeFile(ISaveFolder folder, string name)
{
    readonly string _new = name + ".new", _previous = name + ".old";
    bool _isGood;

    /// <summary>What is wrong with the file and the one before it, when neither could be read.</summary>
    public Exception? Error { get; private set; }

    /// <summary>What the file holds, else what the one before it held, else nothing. Parsing throws when the content is damaged.</summary>
    /// <exception cref="UnreadableException">The file may be in order, but can't be used now. Nothing has changed.</exception>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        var content = TryRead(name, parse);
        _isGood = content != null;
        content ??= TryRead(_previous, parse);
        if (content != null)
            Error = null;
        return content;
    }

    /// <summary>Whatever step fails or is the last one, the old content or the new can be read afterwards.</summary>
    public void Write(byte[] content)
    {
        folder.Write(_new, content);
        if (folder.Has(name))
        {
            if (_isGood)
                folder.Move(name, _previous);
            else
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

/// <summary>A saved file is there, but this user may not read it, or another program doesn't let go of it.</summary>
public sealed class UnreadableException(string file, Exception reason) : Exception($"The saved file \"{file}\" may not be read: {reason.Message}", reason);
