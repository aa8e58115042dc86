using System.Runtime.CompilerServices;

namespace Engine.Tasks;

public static class TaskLaunching
{
    /// <summary>Lets the task run by itself. An error is logged with this place; a cancellation is silent.</summary>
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
