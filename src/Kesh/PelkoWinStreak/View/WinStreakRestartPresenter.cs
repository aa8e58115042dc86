using Engine.Tasks;

namespace PelkoWinStreak.View;

/// <summary>Asks the player what should happen to the win streak when they restart a level.</summary>
public sealed class WinStreakRestartPresenter(WinStreakPresenter presenter) : IDisposable
{
    public enum ActionType { CancelRestart, LoseWinStreak, SaveWinStreak }

    /// <summary>Shows the view and returns the player's answer. The win streak must be available.</summary>
    public async Task<ActionType> ShowView()
    {
        await presenter.ShowView();
        return await GetInteractionResultAsync();
    }

    public Task<ActionType> GetInteractionResultAsync()
    {
        var answer = new Completion<ActionType>();
        var screen = (IWinStreakRestartView)presenter.CurrentView!;
        screen.ButtonClicked += OnButtonClicked;
        return answer.Task;

        void OnButtonClicked(ActionType action)
        {
            screen.ButtonClicked -= OnButtonClicked;
            answer.TrySetResult(action);
        }
    }

    public void HideView() => presenter.HideView();
    public void Dispose() => presenter.Dispose();
}

/// <summary>A view with a button for each answer of the player.</summary>
public interface IWinStreakRestartView
{
    event Action<WinStreakRestartPresenter.ActionType>? ButtonClicked;
}
