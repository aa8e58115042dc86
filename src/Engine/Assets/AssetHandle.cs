using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>A load by key. It is complete as soon as it is there; awaiting it gives the asset or throws the error.</summary>
public sealed class AssetHandle<T> where T : class
{
    internal AssetHandle(T result) => Result = result;

    internal AssetHandle(Exception error) => Error = error;

    /// <summary>False once it was released.</summary>
    public bool IsValid { get; private set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Progress => 1;

    public bool Succeeded => Result != null;
    public T? Result { get; private set; }
    public Exception? Error { get; }

    public TaskAwaiter<T> GetAwaiter() => AsTask().GetAwaiter();

    public Task<T> AsTask() => Result != null
        ? Task.FromResult(Result)
        : Task.FromException<T>(Error ?? new ObjectDisposedException(nameof(AssetHandle<>)));

    /// <summary>Lets go of the asset; others who have loaded it keep theirs.</summary>
    public void Release()
    {
        IsValid = false;
        Result = null;
    }
}
