using Engine;
using Engine.Interface;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// An element that comes and goes, at once or with a movement. Who derives from it fills in the steps, which come in the
/// order in which they stand here. Of two transitions that overlap, the one that ends last decides.
/// </summary>
public abstract class UIShowHide : UiComponent
{
    Task _initialization = Task.CompletedTask;

    public enum EState { Hidden, Show, Shown, Hide }

    public UIShowHideAnimation? Animation
    {
        get;
        init
        {
            field = value;
            value?.PutOn(Object);
        }
    }

    public bool IsInitialized { get; private set; }

    /// <summary>Whether it is switched on, be it still on its way or not.</summary>
    public bool IsShown => !this.IsGone() && Active;

    protected EState State { get; private set; }

    public async Task ShowAsync(bool immediately, CancellationToken cancellationToken = default)
    {
        // Who turns round on the way doesn't jump to its end first.
        if (immediately || State != EState.Hide)
            Animation?.ResetToHidden();
        State = EState.Show;
        if (!IsInitialized)
            await Initialize(cancellationToken);
        await BeforeShowAsync(cancellationToken);
        Active = true;
        if (immediately)
            Animation?.ResetToShown();
        else if (!await Completes(Animation?.PlayShowAnimationAsync(cancellationToken)))
            return;
        // Closed and destroyed on its way: nobody would ever unsubscribe it.
        if (this.IsGone())
            return;
        SubscribeToEvents();
        OnShown();
        State = EState.Shown;
    }

    public async Task HideAsync(bool immediately, CancellationToken cancellationToken = default)
    {
        if (immediately || State != EState.Show)
            Animation?.ResetToShown();
        State = EState.Hide;
        if (!immediately && !await Completes(Animation?.PlayHideAnimationAsync(cancellationToken)))
            return;
        if (cancellationToken.IsCancellationRequested)
            return;
        BeforeHide();
        Active = false;
        if (IsInitialized)
            UnsubscribeFromEvents();
        OnHidden();
        State = EState.Hidden;
    }

    /// <summary>Once, when it is shown for the first time.</summary>
    protected virtual Task InitializeProcessAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected virtual void OnInitialized() { }

    /// <summary>While it can't be seen yet.</summary>
    protected virtual Task BeforeShowAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected virtual void SubscribeToEvents() { }
    protected virtual void OnShown() { }

    /// <summary>While it can still be seen.</summary>
    protected virtual void BeforeHide() { }

    protected virtual void UnsubscribeFromEvents() { }
    protected virtual void OnHidden() { }

    async Task Initialize(CancellationToken cancellationToken)
    {
        if (!_initialization.IsCompleted)
        {
            Log.Warning($"you are trying to call object({Name}) initialization for the second time");
            await _initialization;
            return;
        }
        await (_initialization = InitializeProcessAsync(cancellationToken));
        IsInitialized = true;
        OnInitialized();
    }

    /// <summary>Waits for the movement, if there is one; false when it was cancelled.</summary>
    static async Task<bool> Completes(Task? animation)
    {
        try
        {
            await (animation ?? Task.CompletedTask);
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }
}
