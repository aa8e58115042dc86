using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using LavaQuestEvent;
using LavaQuestEventUI.Components;
using Services;
using Services.Profile;
using UI;

namespace LavaQuestEventUI;

/// <summary>
/// Shows that the player has lost the run. After a lost level, it also shows the birds that share the prize without the player.
/// </summary>
[Template(ScreenNames.LavaEventLoseScreen)]
public sealed partial class LavaEventLoseScreen : BaseScreen
{
    // The sunken bird bobs on the lava a few times. The depth is in canvas units.
    const float BobDepth = 8, BobSeconds = 2;
    const int BobsCount = 3;

    public override void Init()
    {
        _continueButton.Clicked += OnClickContinueButton;
        var run = ServiceLocator.LavaEvents.RunModel!;
        var model = ServiceLocator.LavaEventUI.GetRunViewModel(forceUpdate: false);
        _rewardInfoComponent.Init();
        // The total includes the lava's bank, which isn't a stone.
        _step.Say("Lava.Lost.Step", run.CurrentStepIndex, model.TotalViewStepsCount - 1);
        if (run.LoseReason == ELavaEventLoseReason.Timeout)
            ShowTimeout();
        else
            ShowOthers(model);
        ShowPlayerAsync().Forget();
    }

    void OnClickContinueButton()
    {
        var helper = ServiceLocator.LavaEventUI;
        helper.SetShowProgress(false);
        helper.OnUserSeenResults();
        Close();
    }

    /// <summary>Shows that the run has timed out. The other birds get nothing either, so they are hidden.</summary>
    void ShowTimeout()
    {
        _title.Key = "Lava.Late";
        _description.Key = "Lava.Late.Description";
        _stones.Active = _othersCard.Active = false;
    }

    void ShowOthers(ILavaEventRunViewModelReadOnly model)
    {
        var others = model.GetRemainingParticipantsViewDataAtStep(model.Progress[^1], includeUser: false);
        _othersCard.Active = others.Count > 0;
        _othersCount.Say(others.Count == 1 ? "Lava.Lost.One" : "Lava.Lost.Birds", others.Count);
        _each.Active = others.Count != 1;
        _othersLine.Place = Place.Fill(left: FirstBirdInCard + Math.Min(others.Count, _othersInCard.Length) * BirdStep, right: 30);
        Show(_othersOnStone);
        Show(_othersInCard);

        void Show(PlayerViewComponent[] views)
        {
            for (var i = 0; i < views.Length; i++)
            {
                views[i].Active = i < others.Count;
                if (i < others.Count)
                    views[i].SetupPlayer(others[i]);
            }
        }
    }

    async Task ShowPlayerAsync()
    {
        await _playerView.ShowPlayerAsync(ServiceLocator.ProfileDisplay.GetUserViewData());
        var bird = _playerView.PlayerView!.Rect;
        await bird.TweenAnchoredY(bird.AnchoredPosition.Y - BobDepth, BobSeconds / 2).Ease(Ease.InOutSine).Loops(2 * BobsCount, LoopKind.BackAndForth).LinkTo(this);
    }
}
