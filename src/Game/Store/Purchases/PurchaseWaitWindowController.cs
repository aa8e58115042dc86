using Engine;
using Engine.Interface;
using Engine.Tasks;
using Look;
using Services;
using UI.Screens;

namespace Kesh.Store.Purchases.Ui.Components;

/// <summary>
/// Covers the screen during a purchase, and shows a message if it fails. Add it in front of everything else on a screen that
/// sells something, and call <c>_waitWindow.WaitFor(service.Buy(item))</c>; it is inactive otherwise.
/// </summary>
public partial class PurchaseWaitWindowController : UiComponent
{
    // The waiting times until the window appears and until it can be closed. Both are game time, which is paused while the
    // platform's store shows its dialogs. Most purchases end before the window appears.
    const float SecondsToAppear = 0.4f, SecondsToGoOn = 8;

    float _waited;
    Task _leaving = Task.CompletedTask;

    /// <summary>Raised when the player closes the window, or when it is disabled.</summary>
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    /// <summary>
    /// Covers the screen until the purchase ends, and returns its result. If the player or the screen closes the window earlier,
    /// a message shows the result later.
    /// </summary>
    public async Task<PurchaseResult> WaitFor(Task<PurchaseResult> purchase)
    {
        if (!purchase.IsCompleted || MessageOf(purchase.Result) != null)
        {
            var isClosed = false;
            Init();
            OnClose += () => isClosed = true;
            await Wait.Until(() => purchase.IsCompleted || isClosed);
            // A window that still closes after the last purchase would take this message with it.
            await _leaving;
            if (!isClosed && MessageOf(purchase.Result) != null)
            {
                ShowError(purchase.Result);
                await Wait.Until(() => isClosed);
            }
            DeInit();
            if (!purchase.IsCompleted)
                await ShowLateResult(purchase);
        }
        if (purchase.Result == PurchaseResult.Complete)
            ServiceLocator.AudioService.Play("Purchase").Forget();
        return purchase.Result;
    }

    /// <summary>Covers the screen, so that nothing else can be used during the purchase.</summary>
    public void Init()
    {
        _waited = 0;
        _title.Key = "Purchase.Wait";
        _title.Style = ColorStyleType.Normal;
        _waitPanel.Active = true;
        _window.Active = _goOnButton.Active = _failedPanel.Active = false;
        Active = TakesRays = true;
    }

    /// <summary>Ends the wait: lets the player use the screen again, and closes the window.</summary>
    public void DeInit()
    {
        OnClose = null;
        TakesRays = false;
        if (!this.IsGone())
            (_leaving = Leave()).Forget();
    }

    /// <summary>Shows why the player hasn't received the product.</summary>
    public virtual void ShowError(PurchaseResult result)
    {
        _title.Key = "Purchase.Title";
        _title.Style = result == PurchaseResult.Deferred ? ColorStyleType.Normal : ColorStyleType.Hard;
        _message.Key = MessageOf(result)!;
        _waitPanel.Active = _goOnButton.Active = false;
        _failedPanel.Active = true;
        ShowWindow();
    }

    protected override void OnFrame()
    {
        if (!_waitPanel.Active)
            return;
        _waited += Time.Delta;
        if (_waited >= SecondsToAppear)
            ShowWindow();
        _goOnButton.Active = _waited >= SecondsToGoOn;
    }

    protected override void OnDisabled() => Close();

    void ShowWindow()
    {
        if (!_window.Active)
            _window.ShowAsync(immediately: false).Forget();
    }

    async Task Leave()
    {
        _waitPanel.Active = false;
        if (_window.Active)
            await _window.Leave();
        // If the next purchase has begun while the window closed, OnClose has a handler again.
        if (OnClose == null && !this.IsGone())
            Active = false;
    }

    void Close() => OnClose?.Invoke();

    /// <summary>
    /// The key of the message for a result; null if it needs none, because it is visible anyway or the player cancelled.
    /// </summary>
    static string? MessageOf(PurchaseResult result) => result switch
    {
        PurchaseResult.Failed => "Purchase.Failed",
        PurchaseResult.NoConnection => "Purchase.NoConnection",
        PurchaseResult.Deferred => "Purchase.Deferred",
        PurchaseResult.Complete or PurchaseResult.UserCancelled => null,
    };

    static async Task ShowLateResult(Task<PurchaseResult> purchase)
    {
        var result = await purchase;
        if ((result == PurchaseResult.Complete ? "Purchase.Late" : MessageOf(result)) is { } message)
            await WarningScreen.Tell(message);
    }
}
