namespace Engine.Saving;

/// <summary>Handles files that other programs may be using.</summary>
public static class Files
{
    internal const int WindowsSharingViolation = unchecked((int)0x80070020);
    const int PatienceMilliseconds = 1000, PauseMilliseconds = 20;

    /// <summary>Puts a file in the place of another.</summary>
    public static void Replace(string from, string to) => UsePatiently(() => File.Move(from, to, overwrite: true));

    /// <summary>Reads a whole file.</summary>
    public static byte[] Read(string path)
    {
        byte[] content = [];
        UsePatiently(() => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>Whether a file can't be used because of rights or another program. That says nothing about its content.</summary>
    internal static bool IsRefusal(Exception error) => error is UnauthorizedAccessException || error.HResult == WindowsSharingViolation;

    /// <summary>On Windows nobody can use a file while a virus scanner or a backup reads it. That doesn't take long: it waits for them.</summary>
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
