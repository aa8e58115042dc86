namespace Engine.Tasks;

/// <summary>
/// A task that is completed by a call. Code that awaits it continues in the task step of a frame. With a plain
/// <see cref="TaskCompletionSource"/>, it could continue inside that call.
/// </summary>
public sealed class Completion() : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);

/// <inheritdoc cref="Completion"/>
public sealed class Completion<T>() : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
