using DataStorage;
using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using PelkoWinStreak.Model;
using PelkoWinStreak.View;
using PelkoWinStreak.View.Implementation;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows the player's win streak on the home screen.</summary>
public sealed class WinStreakHomeElement : InstantElement
{
    const float EffectDelaySeconds = 1;

    static readonly PerGame<ChangeTracker> Tracker = new();

    WinStreakPresenter? _presenter;

    protected override void Run(Dictionary<string, object?> context)
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        // Created before the widget is available, so that the first win already counts as growth.
        if (winStreak is { Config.Enabled: true, IsReady: true })
            Tracker.Value ??= new(winStreak.Model);
        if (!winStreak.CheckFeatureAvailable(Data.Meta.CurrentLevel.Value))
            Log.Info("[WIN_STREAK]: WinStreak not available");
        else if (ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen) is not { } home)
            Log.Info("[WIN_STREAK]: HomeScreen not found");
        else if (home.GetWidgetContainer("WinStreakPlace") is not { } place)
            Log.Info("[WIN_STREAK]: Widget parent not found");
        else
            ShowWidget(winStreak, home, place.Object).Forget();
    }

    async Task ShowWidget(WinStreak winStreak, HomeScreen home, SceneObject place)
    {
        var factory = new WinStreakWidgetFactory<WinStreakHomeWidget>(ServiceLocator.UI, PelkoWinStreak.Constants.WIDGET_NAME, place);
        _presenter = new(winStreak, factory, WinStreakViewVisibilityControllerStub.Instance);
        home.OnClose += DisposePresenter;
        await _presenter.ShowView();
        if (_presenter?.CurrentView is not WinStreakHomeWidget widget)
            return;
        widget.Button.Clicked += () => home.Explain(widget, "WinStreak.Hint");
        if (!Tracker.Value!.HasGrown())
            return;
        widget.PlayIncreaseEffect(EffectDelaySeconds);
        Log.Info("[WIN_STREAK]: Widget play effect on new win streak!");
    }

    void DisposePresenter()
    {
        _presenter?.Dispose();
        _presenter = null;
    }

    /// <summary>Tracks whether the streak has grown since the home screen last showed it.</summary>
    sealed class ChangeTracker
    {
        int _lastWinStreak, _lastWidgetShownStreak;

        public ChangeTracker(IWinStreakModel model)
        {
            _lastWinStreak = _lastWidgetShownStreak = model.CurrentValue;
            model.Changed += change => _lastWinStreak = change.CurrentValue;
        }

        /// <summary>Returns true if the streak has grown since the last call.</summary>
        public bool HasGrown()
        {
            var hasGrown = _lastWidgetShownStreak < _lastWinStreak;
            _lastWidgetShownStreak = _lastWinStreak;
            return hasGrown;
        }
    }
}
