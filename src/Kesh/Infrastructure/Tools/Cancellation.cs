namespace Kesh.Infrastructure.Tools;

/// <summary>A cancellation source that exposes whether it was disposed. The game itself needs only plain ones.</summary>
public sealed class CustomCancellationTokenSource : CancellationTokenSource
{
    public bool IsDisposed { get; private set; }
    public bool IsNotDisposed => !IsDisposed;
    public bool IsDisposedOrCancellationRequested => IsDisposed || IsCancellationRequested;
    public bool IsNotDisposedAndNotCancellationRequested => !IsDisposedOrCancellationRequested;

    public void CancelAndDispose()
    {
        if (IsNotDisposed)
            CancellationTokenSourceExtensions.CancelAndDispose(this);
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        IsDisposed = true;
    }
}

public static class CancellationTokenSourceExtensions
{
    public static void CancelAndDispose(this CancellationTokenSource cancellationTokenSource)
    {
        ArgumentNullException.ThrowIfNull(cancellationTokenSource);
        if (!cancellationTokenSource.IsCancellationRequested)
            cancellationTokenSource.Cancel();
        cancellationTokenSource.Dispose();
    }

    public static void SafeCancelAndDispose(this CancellationTokenSource? cancellationTokenSource) =>
        cancellationTokenSource?.CancelAndDispose();
}
