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
        var run = quest.RunModel!;
        _playersCountLabel.Say("Lava.Rule.Birds", quest.GetEventConfig(run.EventId).RunConfigs[run.SelectedRunIndex].BotsAmount);
        _levelsLabel.Say("Lava.Rule.Levels", quest.GetStepsCountFor(run.EventId, run.SelectedRunIndex));
        _rewardLabel.Say("Lava.Rule.Prize", quest.GetSourceRewardForCurrentRun().GetCoins());
    }
}
