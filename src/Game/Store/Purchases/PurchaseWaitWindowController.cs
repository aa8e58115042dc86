using Engine;
using Engine.Interface;
using Engine.Tasks;
using Services;
using UI.Components;
using UI.Screens;

namespace Kesh.Store.Purchases.Ui.Components;

/// <summary>
/// Covers the screen while the player buys something, and tells them how it ended. It hangs in front of all else on a screen
/// that sells, and is off until then: <c>_waitWindow.WaitFor(service.Buy(item))</c>.
/// </summary>
public partial class PurchaseWaitWindowController : UiComponent
{
    // In the game's time, which stands still as long as the platform's store asks its questions. Most purchases are over
    // before there would be anything to read.
    const float SilentSeconds = 0.4f, PatientSeconds = 8;

    float _waited;

    /// <summary>The player has read enough, or doesn't want to wait any longer.</summary>
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    /// <summary>
    /// Ends with the purchase. The player may go on before: then they learn of its end wherever they are, as they do when the
    /// screen is closed meanwhile.
    /// </summary>
    public async Task<PurchaseResult> WaitFor(Task<PurchaseResult> purchase)
    {
        if (!purchase.IsCompleted || MessageOf(purchase.Result) != null)
        {
            var isClosed = false;
            Init();
            OnClose += () => isClosed = true;
            await Wait.Until(() => purchase.IsCompleted || isClosed);
            if (!isClosed && MessageOf(purchase.Result) != null)
            {
                ShowError(purchase.Result);
                await Wait.Until(() => isClosed);
            }
            DeInit();
            if (!purchase.IsCompleted)
                await TellLater(purchase);
        }
        if (purchase.Result == PurchaseResult.Complete)
            ServiceLocator.AudioService.Play("Purchase").Forget();
        return purchase.Result;
    }

    /// <summary>The purchase has begun: nothing else can be used meanwhile.</summary>
    public void Init()
    {
        _waited = 0;
        (_title.Key, _title.Style) = ("Purchase.Wait", ColorStyleType.Normal);
        _waitPanel.Active = true;
        _window.Active = _goOnButton.Active = _failedPanel.Active = false;
        Active = TakesRays = true;
    }

    /// <summary>It is over, and the player may go on.</summary>
    public void DeInit()
    {
        OnClose = null;
        TakesRays = false;
        if (!this.IsGone())
            Leave().Forget();
    }

    /// <summary>Tells why the player doesn't have what they wanted to buy.</summary>
    public virtual void ShowError(PurchaseResult result)
    {
        (_title.Key, _title.Style) = ("Purchase.Title", result == PurchaseResult.Deferred ? ColorStyleType.Normal : ColorStyleType.Hard);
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
        if (_waited >= SilentSeconds)
            ShowWindow();
        _goOnButton.Active = _waited >= PatientSeconds;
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
        // The player may be buying the next thing already.
        if (OnClose == null && !this.IsGone())
            Active = false;
    }

    void Close() => OnClose?.Invoke();

    /// <summary>None for what needs no message: a purchase that the player sees, or one that they cancelled.</summary>
    static string? MessageOf(PurchaseResult result) => result switch
    {
        PurchaseResult.Failed => "Purchase.Failed",
        PurchaseResult.NoConnection => "Purchase.NoConnection",
        PurchaseResult.Deferred => "Purchase.Deferred",
        PurchaseResult.Complete or PurchaseResult.UserCancelled => null,
    };

    static async Task TellLater(Task<PurchaseResult> purchase)
    {
        var result = await purchase;
        if ((result == PurchaseResult.Complete ? "Purchase.Late" : MessageOf(result)) is { } message)
            await WarningScreen.Tell(message);
    }
}
