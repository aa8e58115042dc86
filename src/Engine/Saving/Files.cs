namespace Engine.Saving;

/// <summary>Reads and replaces files that another program may have locked for a moment.</summary>
public static class Files
{
    internal const int WindowsSharingViolation = unchecked((int)0x80070020);
    const int TimeoutMilliseconds = 1000, RetryMilliseconds = 20;

    /// <summary>Moves a file, overwriting an existing one at the new path.</summary>
    public static void Replace(string from, string to) => RetryWhileLocked(() => File.Move(from, to, overwrite: true));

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
    internal static bool IsRefusal(Exception error) => error is UnauthorizedAccessException || error.HResult == WindowsSharingViolation;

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
