using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Extensions;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;

namespace LavaQuestEventUI;

/// <summary>Shows how the birds that take part in a run gather.</summary>
[Template(ScreenNames.LavaEventMatchmakingScreen)]
public sealed partial class LavaEventMatchmakingScreen : BaseScreen
{
    CancellationTokenSource _cts = new();

    /// <summary>The duration in which the button fades in, in seconds.</summary>
    public float ShowContinueButtonDuration { get; init; } = 0.2f;

    public override void Init()
    {
        _cts = CancellationTokenSource.CreateLinkedTokenSource(DisableToken);
        _rootCanvas.Interactable = false;
        _continueButton.Clicked += OnClickContinueButton;
        RunAsync(_cts.Token).Forget();
    }

    public override void DeInit()
    {
        _cts.Cancel();
        base.DeInit();
    }

    /// <summary>
    /// Plays the animation. After an error, it opens the next screen, the quest's road, at once, as the player couldn't leave
    /// this screen otherwise.
    /// </summary>
    async Task RunAsync(CancellationToken token)
    {
        try
        {
            await ShowAsync(token);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(error, nameof(LavaEventMatchmakingScreen));
            OnClickContinueButton();
        }
    }

    async Task ShowAsync(CancellationToken token)
    {
        var players = ServiceLocator.LavaEventUI.GetRunViewModel(forceUpdate: true).TotalParticipantsData;
        _findPlayersAnimation.SetupStartValues(players.Count);
        _prizeLabel.Text = ServiceLocator.LavaEvents.GetSourceRewardForCurrentRun().GetCoins().Grouped();
        _continueButtonCanvas.Alpha = 0;
        await _findPlayersAnimation.ShowAsync(players, token);
        _title.Key = "Lava.Found.Title";
        await new TweenSequence()
            .Append(_waitingCanvas.TweenAlpha(0, ShowContinueButtonDuration))
            .Join(_continueButtonCanvas.TweenAlpha(1, ShowContinueButtonDuration))
            .LinkTo(this, LinkKind.EndWhenDisabled).Done(token);
        token.ThrowIfCancellationRequested();
        _rootCanvas.Interactable = true;
    }

    void OnClickContinueButton()
    {
        Close();
        ServiceLocator.LavaEventUI.OnUserClickSubmitOnMatchmakingScreen();
    }
}
