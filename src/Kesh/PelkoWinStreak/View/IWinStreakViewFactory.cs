using Engine;
using Kesh.Services.Ui;

namespace PelkoWinStreak.View;

public interface IWinStreakViewFactory : IDisposable
{
    event Action<WinStreakViewBase>? ViewCreated;

    Task<WinStreakViewBase> CreateView();
    void DestroyView(WinStreakViewBase view);
}

/// <summary>Creates the view as a screen of its own.</summary>
public sealed class WinStreakScreenFactory<T>(UiService uiService, string loadingPath) : IWinStreakViewFactory
    where T : WinStreakViewBase, IScreenController
{
    public event Action<WinStreakViewBase>? ViewCreated;

    public async Task<WinStreakViewBase> CreateView()
    {
        var view = await uiService.Show<T>(loadingPath);
        ViewCreated?.Invoke(view);
        return view;
    }

    public void DestroyView(WinStreakViewBase view) => uiService.Hide((IScreenController)view);

    public void Dispose() => ViewCreated = null;
}

/// <summary>Creates the view as a part of a screen.</summary>
public sealed class WinStreakWidgetFactory<T>(UiService uiService, string loadingPath, SceneObject parent) : IWinStreakViewFactory
    where T : WinStreakViewBase
{
    public event Action<WinStreakViewBase>? ViewCreated;

    public async Task<WinStreakViewBase> CreateView()
    {
        var view = await uiService.CreateSubpanel<T>(loadingPath, parent);
        ViewCreated?.Invoke(view);
        return view;
    }

    public void DestroyView(WinStreakViewBase view) => uiService.DestroySubpanel(view);

    public void Dispose() => ViewCreated = null;
}
