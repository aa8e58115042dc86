using Engine;
using Engine.Interface;
using Kesh.Services;
using Kesh.Services.Ui;
using static PelkoWinStreak.View.WinStreakRestartPresenter;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Before a restart: the player can give up his streak, save it by an advertisement, or play on. The level waits.</summary>
public sealed class WinStreakLoseScreen : WinStreakViewBase, IScreenController
{
    public event Action<ActionType>? ButtonClicked;
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public required Label WinsCount { get; init; }
    public required Button CloseButton { get; init; }
    public required Button LoseStreakButton { get; init; }
    public required Button SaveStreakButton { get; init; }

    public override void Init(int current, bool isNewRecord) => WinsCount.Text = $"{current}";

    public override void Init()
    {
        CloseButton.Clicked += () => ButtonClicked?.Invoke(ActionType.CancelRestart);
        LoseStreakButton.Clicked += () => ButtonClicked?.Invoke(ActionType.LoseWinStreak);
        SaveStreakButton.Clicked += () => ButtonClicked?.Invoke(ActionType.SaveWinStreak);
        LocalServiceContainer.Get<PauseService>()?.PauseRequest();
    }

    public override void DeInit()
    {
        OnClose?.Invoke();
        OnClose = null;
        CloseButton.ForgetListeners();
        LoseStreakButton.ForgetListeners();
        SaveStreakButton.ForgetListeners();
        LocalServiceContainer.Get<PauseService>()?.UnpauseRequest();
    }
}
