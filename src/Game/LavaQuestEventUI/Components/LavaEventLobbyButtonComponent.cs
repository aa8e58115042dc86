using Engine.Interface;
using Kesh.Services;
using LavaQuestEvent;
using Look;
using Services;

namespace LavaQuestEventUI.Components;

/// <summary>
/// The button on the home screen that opens the lava quest. It is active only while there is an invitation or a run.
/// </summary>
public sealed class LavaEventLobbyButtonComponent : UiComponent
{
    static readonly Picture Invitation = Pictures.Icon("flame"), Run = Pictures.Icon("feather"), Result = Pictures.Icon("trophy");

    readonly WidgetButton _button = new("flame");
    readonly TickableTimerComponent _timer = new();
    ILavaEventsService? _eventService;
    ILavaEventUIHelper? _eventUIHelper;
    TimerService? _timerService;

    public LavaEventLobbyButtonComponent()
    {
        _button.Value.Object.Add(_timer);
        Add(_button);
    }

    public void Init()
    {
        _eventService = ServiceLocator.LavaEvents;
        _eventUIHelper = ServiceLocator.LavaEventUI;
        _timerService = GlobalServiceContainer.Get<TimerService>()!;
        _eventService.OnSuggestedRun += OnSuggestionChanged;
        _eventService.OnClosedSuggestRun += OnSuggestionChanged;
        _eventService.OnUserStartRun += SetupStateView;
        _eventService.OnUserLoseRun += OnUserLoseRun;
        _eventService.OnUserWinRun += SetupStateView;
        _eventService.OnAppliedResults += SetupStateView;
        _eventService.OnUserSeenProgress += SetupStateView;
        _button.Clicked += OnClickButton;
        SetupStateView();
    }

    public void DeInit()
    {
        _button.Clicked -= OnClickButton;
        _timer.StopUpdate();
        if (_eventService == null)
            return;
        _eventService.OnSuggestedRun -= OnSuggestionChanged;
        _eventService.OnClosedSuggestRun -= OnSuggestionChanged;
        _eventService.OnUserStartRun -= SetupStateView;
        _eventService.OnUserLoseRun -= OnUserLoseRun;
        _eventService.OnUserWinRun -= SetupStateView;
        _eventService.OnAppliedResults -= SetupStateView;
        _eventService.OnUserSeenProgress -= SetupStateView;
        (_eventService, _eventUIHelper) = (null, null);
    }

    protected override void OnDestroyed() => DeInit();

    void OnClickButton() => _eventUIHelper!.OnUserClickLobbyButton();
    void OnSuggestionChanged(string eventId) => SetupStateView();
    void OnUserLoseRun(ELavaEventLoseReason reason) => SetupStateView();

    void SetupStateView()
    {
        _timer.StopUpdate();
        Active = true;
        if (_eventService!.SuggestedRunModel is { } suggestion)
            Show(Invitation, hasNews: false, _eventService.GetClosingTime(suggestion));
        else if (_eventService.RunModel is not { } run)
            Active = false;
        else if (run.FinishState == ELavaRunFinishReason.None)
            Show(Run, _eventUIHelper!.HasNewProgress(), run.TimeoutAt);
        else
            Show(Result, hasNews: true, endAt: null);
    }

    void Show(Picture picture, bool hasNews, DateTime? endAt)
    {
        (_button.Picture.Picture, _button.Alert.Active) = (picture, hasNews);
        if (endAt is { } end)
            _timer.Setup(_timerService!, end, startUpdate: true);
        else
            _button.Value.Say("Lava.Result");
    }
}
