namespace Engine.Saving;

/// <summary>Handles files that other programs may be using.</summary>
public static class Files
{
    internal const int WindowsSharingViolation = unchecked((int)0x80070020);
    const int PatienceMilliseconds = 1000, PauseMilliseconds = 20;

    /// <summary>
    /// Puts a file in the place of another. On Windows that fails while a virus scanner or a backup reads one of them, which
    /// doesn't take long: it waits for them.
    /// </summary>
    public static void Replace(string from, string to)
    {
        var end = Environment.TickCount64 + PatienceMilliseconds;
        while (true)
            try
            {
                File.Move(from, to, overwrite: true);
                return;
            }
            catch (Exception error) when (IsInUse(error) && Environment.TickCount64 < end)
            {
                Thread.Sleep(PauseMilliseconds);
            }
    }

    static bool IsInUse(Exception error) =>
        OperatingSystem.IsWindows() && (error is UnauthorizedAccessException || error.HResult == WindowsSharingViolation);
}
