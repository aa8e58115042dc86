using Engine.Assets;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;

namespace LavaQuestEventUI;

/// <summary>Shows the rules of the current run.</summary>
[Template(ScreenNames.LavaEventInfoScreen)]
public sealed partial class LavaEventInfoScreen : BaseScreen
{
    public override void Init()
    {
        _closeButton.Clicked += Close;
        var quest = ServiceLocator.LavaEvents;
        _playersCountLabel.Say("Lava.Rule.Birds", quest.RunModel!.TotalBots.Count);
        // The total includes the lava's bank.
        _levelsLabel.Say("Lava.Rule.Levels", ServiceLocator.LavaEventUI.GetRunViewModel(forceUpdate: false).TotalViewStepsCount - 1);
        _rewardLabel.Say("Lava.Rule.Prize", quest.GetSourceRewardForCurrentRun().GetCoins());
    }
}
