using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>Covers everything for some time or until a task has completed. The game doesn't use it yet.</summary>
[Template(ScreenNames.LoadingScreen)]
public sealed partial class LoadingScreen : BaseScreen
{
    /// <summary>Raised after the screen has closed itself, but not when it is closed from elsewhere.</summary>
    public event Action? OnLoadingCompleted;

    /// <param name="seconds">The duration in seconds of the game's time.</param>
    /// <param name="cancellationToken">Cancels the wait, after which the screen doesn't close itself.</param>
    public void SetTimeLife(float seconds, CancellationToken cancellationToken = default) => WaitFor(seconds, cancellationToken).Forget();

    public void SetWaitTask(Task task) => WaitFor(task).Forget();

    public void OnLoadingComplete()
    {
        Close();
        OnLoadingCompleted?.Invoke();
    }

    async Task WaitFor(float seconds, CancellationToken cancellationToken)
    {
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(DisableToken, cancellationToken);
        await WaitFor(Wait.Seconds(seconds, ending.Token).AsTask());
    }

    async Task WaitFor(Task task)
    {
        var disabled = DisableToken;
        // This throws if the task is cancelled, and the screen then stays open.
        await _loadingComponent.StartWaitAsync(task);
        if (!disabled.IsCancellationRequested)
            OnLoadingComplete();
    }
}
