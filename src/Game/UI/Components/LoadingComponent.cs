using Engine;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>Covers the screen with a background and a view while a task runs. The game doesn't use it yet.</summary>
public sealed class LoadingComponent : UiComponent
{
    readonly UIElement _background, _view;
    bool _loadingInProgress;

    public LoadingComponent(UIElement background, UIElement view)
    {
        (_background, _view) = (background, view);
        Add(background, view);
    }

    public event Action? OnLoadingCompleted;

    /// <summary>Covers the screen until the task has completed. Returns early if the component is disabled.</summary>
    public async Task StartWaitAsync(Task task)
    {
        if (_loadingInProgress)
        {
            Log.Warning($"LoadingComponent({Name}) is already loading!");
            return;
        }
        _loadingInProgress = true;
        var token = DisableToken;
        try
        {
            await ShowAndWait(task, token);
        }
        finally
        {
            await Hide(token);
            _loadingInProgress = false;
        }
    }

    async Task ShowAndWait(Task task, CancellationToken token)
    {
        await _background.ShowAsync(immediately: false, token);
        if (token.IsCancellationRequested)
            return;
        await _view.ShowAsync(immediately: false, token);
        var isCancelled = await Wait.Until(() => task.IsCompleted, token).Quietly();
        if (!isCancelled)
            await task;
    }

    async Task Hide(CancellationToken token)
    {
        if (token.IsCancellationRequested)
            return;
        await _view.HideAsync(immediately: false, token);
        await _background.HideAsync(immediately: false, token);
        if (!token.IsCancellationRequested)
            OnLoadingCompleted?.Invoke();
    }
}
