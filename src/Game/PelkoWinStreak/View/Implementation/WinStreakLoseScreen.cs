using Engine;
using Engine.Assets;
using Kesh.Services.Ui;
using Services;
using Tools.Common;
using static PelkoWinStreak.View.WinStreakRestartPresenter;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Before a restart: the player can give up the streak, save it by an advertisement, or play on. The level waits.</summary>
[Template(Constants.LOSE_SCREEN_NAME)]
public sealed partial class WinStreakLoseScreen : WinStreakViewBase, IScreenController, IWinStreakRestartView
{
    public event Action<ActionType>? ButtonClicked;
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public override void Init(int current, bool isNewRecord) => _winsCount.Text = $"{current}";

    public override void Init()
    {
        _closeButton.Clicked += () => ButtonClicked?.Invoke(ActionType.CancelRestart);
        _loseStreakButton.Clicked += () => ButtonClicked?.Invoke(ActionType.LoseWinStreak);
        // Who breaks the video off begins anew all the same.
        _saveStreakButton.Init();
        _saveStreakButton.Setup(Placement.Ads.RewardedSaveWinStreak, isWatched => ButtonClicked?.Invoke(isWatched ? ActionType.SaveWinStreak : ActionType.LoseWinStreak));
        ServiceLocator.Pause.PauseRequest();
    }

    public override void DeInit()
    {
        _saveStreakButton.DeInit();
        // Somebody else may have closed it: the level is over.
        ButtonClicked?.Invoke(ActionType.CancelRestart);
        ButtonClicked = null;
        OnClose?.Invoke();
        OnClose = null;
        ServiceLocator.Pause.UnpauseRequest();
    }
}
