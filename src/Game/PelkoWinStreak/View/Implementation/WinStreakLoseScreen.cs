using Engine;
using Engine.Assets;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Tools.Common;
using static PelkoWinStreak.View.WinStreakRestartPresenter;

namespace PelkoWinStreak.View.Implementation;

/// <summary>
/// Asks before a restart whether the player gives up the streak, saves it with an advertisement, or plays on. The level is
/// paused meanwhile.
/// </summary>
[Template(Constants.LOSE_SCREEN_NAME)]
public sealed partial class WinStreakLoseScreen : WinStreakViewBase, IScreenController, IWinStreakRestartView
{
    public event Action<ActionType>? ButtonClicked;
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public override void Init(int current, bool isNewRecord) => _winsCount.Text = current.Grouped();

    public override void Init()
    {
        _closeButton.Clicked += () => ButtonClicked?.Invoke(ActionType.CancelRestart);
        _loseStreakButton.Clicked += () => ButtonClicked?.Invoke(ActionType.LoseWinStreak);
        _saveStreakButton.Init();
        // If the player cancels the video, the streak is lost and the level restarts all the same.
        _saveStreakButton.Setup(Placement.Ads.RewardedSaveWinStreak, isWatched => ButtonClicked?.Invoke(isWatched ? ActionType.SaveWinStreak : ActionType.LoseWinStreak));
        ServiceLocator.Pause.PauseRequest();
    }

    public override void DeInit()
    {
        _saveStreakButton.DeInit();
        // If the level has ended, the screen may have been closed without an answer. After an answer, this has no effect.
        ButtonClicked?.Invoke(ActionType.CancelRestart);
        ButtonClicked = null;
        OnClose?.Invoke();
        OnClose = null;
        ServiceLocator.Pause.UnpauseRequest();
    }
}
