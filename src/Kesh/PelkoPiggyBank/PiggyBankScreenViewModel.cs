using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;

namespace PelkoPiggyBank;

/// <summary>Opens the piggy bank's screen, and starts the purchase when the player breaks the bank.</summary>
public class PiggyBankScreenViewModel : IDisposable
{
    readonly UiService _uiService;
    readonly PiggyBankService _service;
    readonly IPiggyBankAnalytics _analytics;
    PiggyBankScreenBase? _screen;

    public PiggyBankScreenViewModel(UiService uiService, PiggyBankService service, IPiggyBankAnalytics analytics)
    {
        _uiService = uiService;
        _service = service;
        _analytics = analytics;
        service.StateChanged += OnStateChanged;
        service.Rewarded += HandleReward;
    }

    public virtual void Dispose()
    {
        _service.StateChanged -= OnStateChanged;
        _service.Rewarded -= HandleReward;
        DetachScreen();
    }

    public virtual async Task<PiggyBankScreenBase> OpenScreen()
    {
        _analytics.SendWidgetClicked();
        var screen = await _uiService.Show<PiggyBankScreenBase>(Constants.SCREEN_NAME);
        OnScreenCreated(screen);
        return screen;
    }

    protected virtual void OnScreenCreated(PiggyBankScreenBase screen)
    {
        if (screen == _screen)
            return;
        DetachScreen();
        _screen = screen;
        screen.Construct(_service, _analytics);
        screen.BreakClicked += OnBreakClicked;
        screen.CloseClicked += HideScreen;
    }

    protected virtual void HideScreen()
    {
        if (_screen is not { } screen)
            return;
        DetachScreen();
        _uiService.Hide(screen);
    }

    protected virtual async Task ProceedPurchase()
    {
        var screen = _screen!;
        screen.Interactable = false;
        var purchase = Buy();
        // Despite its name, this view also appears while the purchase is in progress.
        var waitView = await _uiService.Show<IPurchaseErrorView>(Constants.ERROR_VIEW_NAME);
        await waitView.WaitFor(purchase);
        _uiService.Hide(waitView);
        if (!screen.IsGone())
            screen.Interactable = true;
    }

    /// <summary>Hides the screen once the reward is paid, even if that belongs to an earlier purchase.</summary>
    protected virtual void HandleReward(PiggyBankPurchasedReward reward)
    {
        if (reward.Success)
            HideScreen();
    }

    protected virtual void OnStateChanged(bool enabled)
    {
        if (!enabled)
            HideScreen();
    }

    async Task<PurchaseResult> Buy() => await _service.Purchase() is { IsCanceled: false, Result: var result } ? result.Info.Result : PurchaseResult.Failed;

    void OnBreakClicked() => ProceedPurchase().Forget();

    void DetachScreen()
    {
        _screen?.BreakClicked -= OnBreakClicked;
        _screen?.CloseClicked -= HideScreen;
        _screen = null;
    }
}
