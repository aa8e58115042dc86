using System.Runtime.CompilerServices;

namespace Engine.Tasks;

public static class TaskLaunching
{
    /// <summary>
    /// Lets the task run without awaiting it. An error is logged with the caller's name; a cancellation is ignored.
    /// </summary>
    public static async void Forget(this Task task, [CallerFilePath] string file = "", [CallerMemberName] string member = "")
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error(error, $"{Path.GetFileNameWithoutExtension(file)}.{member}");
        }
    }
}
