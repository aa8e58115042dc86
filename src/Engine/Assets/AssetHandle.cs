using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>
/// The result of loading an asset by its key. Loading is synchronous; awaiting the handle returns the asset or throws the error.
/// </summary>
public sealed class AssetHandle<T> where T : class
{
    internal AssetHandle(T result) => Result = result;

    internal AssetHandle(Exception error) => Error = error;

    /// <summary>False after <see cref="Release"/>.</summary>
    public bool IsValid { get; private set; } = true;

    /// <summary>The share that is loaded: always 1, as loading is synchronous.</summary>
    public float Progress => 1;

    public bool Succeeded => Result != null;
    public T? Result { get; private set; }
    public Exception? Error { get; }

    public TaskAwaiter<T> GetAwaiter() => AsTask().GetAwaiter();

    public Task<T> AsTask() => Result != null
        ? Task.FromResult(Result)
        : Task.FromException<T>(Error ?? new ObjectDisposedException(nameof(AssetHandle<>)));

    /// <summary>Drops this handle's reference to the asset. Other handles keep theirs.</summary>
    public void Release()
    {
        IsValid = false;
        Result = null;
    }
}
