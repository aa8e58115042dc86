using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using PelkoWinStreak.Data;
using PelkoWinStreak.View;
using PelkoWinStreak.View.Implementation;
using Services;
using UI.Screens;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Shows the new win streak: either on a screen of its own, for which the sequence waits, or on the win screen.
/// </summary>
public sealed class WinStreakWinElement : LastingElement
{
    WinStreakPresenter? _presenter;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        if (!winStreak.CheckFeatureAvailable(((LevelCompletionArgs)context[GameSequenceTags.LevelResult]!).LevelNumber))
            Log.Info("[WIN_STREAK]: WinStreak not available");
        else if (winStreak.Config.OnWinView == ViewType.Widget)
            ShowOnWinScreen(winStreak);
        else
            await ShowScreen(winStreak);
    }

    /// <summary>Adds the streak to the win screen as soon as that opens.</summary>
    void ShowOnWinScreen(WinStreak winStreak)
    {
        var ui = ServiceLocator.UI;
        ui.ScreenShownEvent += OnShown;

        void OnShown(string name)
        {
            if (name != WinScreenElement.ScreenName)
                return;
            ui.ScreenShownEvent -= OnShown;
            ShowWidget(winStreak, ui.TryGet<WinScreen>(name)!).Forget();
        }
    }

    async Task ShowWidget(WinStreak winStreak, WinScreen screen)
    {
        if (screen.GetContainer("WinStreakWidgetContainer") is not { } container)
            return;
        screen.OnClose += DisposePresenter;
        await Show(winStreak, new WinStreakWidgetFactory<WinStreakWinWidget>(ServiceLocator.UI, PelkoWinStreak.Constants.WIDGET_WIN_NAME, container.Object));
    }

    async Task ShowScreen(WinStreak winStreak)
    {
        var animationEnded = new Completion();
        var factory = new WinStreakScreenFactory<WinStreakScreen>(ServiceLocator.UI, PelkoWinStreak.Constants.SCREEN_NAME);
        factory.ViewCreated += view => ((WinStreakScreen)view).AnimationEnded += () => animationEnded.TrySetResult();
        await Show(winStreak, factory);
        await animationEnded.Task;
        DisposePresenter();
    }

    Task Show(WinStreak winStreak, IWinStreakViewFactory factory)
    {
        _presenter = new(winStreak, factory, WinStreakViewVisibilityControllerStub.Instance);
        return _presenter.ShowView();
    }

    void DisposePresenter()
    {
        _presenter?.Dispose();
        _presenter = null;
    }
}
