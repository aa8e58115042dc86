namespace Engine.Saving;

/// <summary>Handles files that other programs may be using.</summary>
public static class Files
{
    internal const int WindowsSharingViolation = unchecked((int)0x80070020);
    const int PatienceMilliseconds = 1000, PauseMilliseconds = 20;

    /// <summary>Moves a file, overwriting an existing one at the new path.</summary>
    public static void Replace(string from, string to) => UsePatiently(() => File.Move(from, to, overwrite: true));

    /// <summary>Reads a whole file.</summary>
    public static byte[] Read(string path)
    {
        byte[] content = [];
        UsePatiently(() => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>
    /// Whether a file can't be used for lack of rights or because another program has locked it. Its content may be intact.
    /// </summary>
    internal static bool IsRefusal(Exception error) => error is UnauthorizedAccessException || error.HResult == WindowsSharingViolation;

    /// <summary>
    /// Retries for up to a second while another program locks the file: on Windows, a
    /// virus scanner or a backup may do so briefly.
    /// </summary>
    static void UsePatiently(Action use)
    {
        var end = Environment.TickCount64 + PatienceMilliseconds;
        while (true)
            try
            {
                use();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && IsRefusal(error) && Environment.TickCount64 < end)
            {
                Thread.Sleep(PauseMilliseconds);
            }
    }
}
