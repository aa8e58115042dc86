using Engine;
using Engine.Tasks;

namespace Kesh.Infrastructure.Tools;

public static class TaskExtensions
{
    public static Task WhenAll(this IEnumerable<Task> tasks) => Task.WhenAll(tasks);
}

public static class AsyncLazyExtensions
{
    /// <summary>Whether there is no task or the task has ended. The check doesn't start the task.</summary>
    public static bool IsCompleted<T>(this Lazy<T>? asyncLazy) where T : Task =>
        asyncLazy is null or { IsValueCreated: true, Value.IsCompleted: true };

    public static bool IsNotCompleted<T>(this Lazy<T>? asyncLazy) where T : Task => !asyncLazy.IsCompleted();
}

public static class ComponentExtensions
{
    /// <summary>Runs the action after a delay in game time, in seconds, unless the component is destroyed before.</summary>
    public static void InvokeDelay(this Component behaviour, float delay, Action action)
    {
        RunLater().Forget();

        async Task RunLater()
        {
            await Wait.Seconds(delay, behaviour.DestroyToken);
            action();
        }
    }
}
