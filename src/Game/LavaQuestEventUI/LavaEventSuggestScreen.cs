using Engine.Assets;
using Kesh.Services;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;

namespace LavaQuestEventUI;

/// <summary>Invites the player to a quest.</summary>
[Template(ScreenNames.LavaEventSuggestStartScreen)]
public sealed partial class LavaEventSuggestScreen : BaseScreen
{
    readonly ILavaEventUIHelper _eventUIHelper = ServiceLocator.LavaEventUI;
    readonly ILavaEventsService _eventsService = ServiceLocator.LavaEvents;

    public override void Init()
    {
        var suggestion = _eventsService.SuggestedRunModel!;
        _suggestTimoutTimerLabel.Setup(GlobalService.Timer, _eventsService.GetClosingTime(suggestion), startUpdate: true);
        _closeButton.Active = _eventUIHelper.IsSuggestScreenCanBeClosed();
        _closeButton.Clicked += OnClickClose;
        _startButton.Clicked += OnClickStart;
        var steps = _eventUIHelper.GetSuggestedRunStepsCount();
        _descriptionLabel.Say("Lava.Invitation", steps);
        _prize.Say("Lava.Invitation.Prize", _eventsService.GetEventConfig(suggestion.EventId).RunConfigs[suggestion.SelectedRunIndex].RewardPack.GetCoins());
        _eventsService.OnClosedSuggestRun += OnClosedSuggestRun;
        LetStonesRise(steps);
    }

    public override void DeInit()
    {
        _eventsService.OnClosedSuggestRun -= OnClosedSuggestRun;
        base.DeInit();
    }

    void OnClickStart()
    {
        Close();
        _eventUIHelper.OnUserClickStartRun();
    }

    void OnClickClose()
    {
        // Lets the next level start, which waits for the quest's screens.
        _eventUIHelper.SetShowProgress(false);
        Close();
    }

    /// <summary>Closes the screen when the invitation has expired.</summary>
    void OnClosedSuggestRun(string eventId) => OnClickClose();
}
