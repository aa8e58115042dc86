using PelkoWinStreak.Model;

namespace PelkoWinStreak.View;

/// <summary>Shows a view of the win streak, and updates it when the streak changes.</summary>
public class WinStreakPresenter : IDisposable
{
    readonly WinStreak _winStreak;
    readonly IWinStreakModel _model;
    readonly IWinStreakViewFactory _viewFactory;
    readonly IWinStreakViewVisibilityController _visibilityController;
    bool _isDisposed;

    public WinStreakPresenter(WinStreak winStreak, IWinStreakViewFactory viewFactory, IWinStreakViewVisibilityController visibilityController)
    {
        _winStreak = winStreak;
        _model = winStreak.Model;
        _viewFactory = viewFactory;
        _visibilityController = visibilityController;
        _model.Changed += OnChanged;
    }

    /// <summary>The view; null until it is first shown.</summary>
    public WinStreakViewBase? CurrentView { get; private set; }

    /// <summary>Shows the view, unless the win streak is disabled or locked.</summary>
    public async Task ShowView()
    {
        if (!_winStreak.IsFeatureAvailable)
            return;
        CurrentView ??= await _viewFactory.CreateView();
        // Called each time, not only for a new view.
        OnViewCreated(CurrentView);
        _visibilityController.ShowView(CurrentView);
        CurrentView.Init(_model.CurrentValue, _model.IsCurrentRecord());
    }

    public void HideView()
    {
        if (CurrentView != null)
            _visibilityController.HideView(CurrentView);
    }

    public virtual void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        _model.Changed -= OnChanged;
        if (CurrentView != null)
        {
            OnBeforeViewDestroy(CurrentView);
            _viewFactory.DestroyView(CurrentView);
        }
        _viewFactory.Dispose();
        _visibilityController.Dispose();
    }

    /// <summary>Called whenever the view is about to be shown.</summary>
    protected virtual void OnViewCreated(WinStreakViewBase view) { }

    protected virtual void OnBeforeViewDestroy(WinStreakViewBase view) { }

    void OnChanged(ChangingArgs args) => CurrentView?.Init(args.CurrentValue, args.IsNewRecord);
}
