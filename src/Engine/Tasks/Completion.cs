namespace Engine.Tasks;

/// <summary>A task that is ended by hand. Whoever waits for it goes on in the loop's task step, not inside the call that ends it.</summary>
public sealed class Completion() : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);

/// <inheritdoc cref="Completion"/>
public sealed class Completion<T>() : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
