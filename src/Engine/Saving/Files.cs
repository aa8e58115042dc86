namespace Engine.Saving;

/// <summary>Reads, replaces and deletes files that another program may have locked for a moment.</summary>
public static class Files
{
    internal const int WindowsSharingViolation = unchecked((int)0x80070020);
    const int WindowsLockViolation = unchecked((int)0x80070021);

    const int TimeoutMilliseconds = 1000, RetryMilliseconds = 20;

    /// <summary>Moves a file, overwriting an existing one at the new path, even if that is read-only.</summary>
    public static void Replace(string from, string to) => RetryWhileLocked(() =>
    {
        AllowRemoval(to);
        File.Move(from, to, overwrite: true);
    });

    /// <summary>Deletes a file, even if it is read-only. Does nothing if there is none.</summary>
    public static void Delete(string path) => RetryWhileLocked(() =>
    {
        AllowRemoval(path);
        File.Delete(path);
    });

    /// <summary>
    /// Creates a file in place of any existing one, even if that is read-only or belongs to root: a start as root may have left
    /// files that the owner of their folder can't overwrite, but delete. What is written to it isn't buffered, so that it is there
    /// after a crash, too.
    /// </summary>
    public static FileStream Create(string path)
    {
        Delete(path);
        return new(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    /// <summary>Reads a whole file.</summary>
    public static byte[] Read(string path)
    {
        byte[] content = [];
        RetryWhileLocked(() => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>
    /// Whether a file can't be used for lack of rights or because another program has locked it. Its content may be intact.
    /// </summary>
    internal static bool IsRefusal(Exception error) => error is UnauthorizedAccessException || IsLocked(error);

    /// <summary>Whether a file can't be used because another program has locked it, or a part of it.</summary>
    internal static bool IsLocked(Exception error) => error.HResult is WindowsSharingViolation or WindowsLockViolation;

    /// <summary>
    /// Makes a file writable on Windows, which otherwise refuses to overwrite or delete it. Files restored from a CD are read-only.
    /// </summary>
    static void AllowRemoval(string path)
    {
        if (OperatingSystem.IsWindows() && File.Exists(path))
            File.SetAttributes(path, FileAttributes.Normal);
    }

    /// <summary>
    /// Repeats an action for up to a second while another program locks the file. On Windows, virus scanners and backups do so
    /// briefly.
    /// </summary>
    static void RetryWhileLocked(Action use)
    {
        var end = Environment.TickCount64 + TimeoutMilliseconds;
        while (true)
            try
            {
                use();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && IsRefusal(error) && Environment.TickCount64 < end)
            {
                Thread.Sleep(RetryMilliseconds);
            }
    }
}
