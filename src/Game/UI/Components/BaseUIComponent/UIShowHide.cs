using Engine;
using Engine.Interface;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// An element that is shown and hidden, at once or with an animation. Derived classes override the steps, which are declared in
/// the order of their calls. If two transitions overlap, the one that ends last determines the state.
/// </summary>
public abstract class UIShowHide : UiComponent
{
    Task _initialization = Task.CompletedTask;

    /// <summary>
    /// The state of the element: <c>Show</c> while it is being shown, and <c>Hide</c> while it is being hidden.
    /// </summary>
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

    /// <summary>Whether the element is active, also during a transition.</summary>
    public bool IsShown => !this.IsGone() && Active;

    protected EState State { get; private set; }

    /// <summary>
    /// Shows the element. If its animation throws because it was cancelled, the element stays in the state <c>Show</c>. A tween
    /// that is cancelled while it plays doesn't throw but ends early, and the element becomes <c>Shown</c>.
    /// </summary>
    public async Task ShowAsync(bool immediately, CancellationToken cancellationToken = default)
    {
        // An element that is shown while it is still being hidden continues from its current pose.
        if (immediately || State != EState.Hide)
            Animation?.ResetToHidden();
        State = EState.Show;
        if (!IsInitialized)
            await Initialize(cancellationToken);
        await BeforeShowAsync(cancellationToken);
        Active = true;
        if (immediately)
            Animation?.ResetToShown();
        else if (await ThrowsCancellation(Animation?.PlayShowAnimationAsync(cancellationToken)))
            return;
        // The event handlers of an element that was destroyed during the animation would never be removed.
        if (this.IsGone())
            return;
        SubscribeToEvents();
        OnShown();
        State = EState.Shown;
    }

    /// <summary>Hides the element. If this is cancelled, it stays visible, in the state <c>Hide</c>.</summary>
    public async Task HideAsync(bool immediately, CancellationToken cancellationToken = default)
    {
        if (immediately || State != EState.Show)
            Animation?.ResetToShown();
        State = EState.Hide;
        if (!immediately && await ThrowsCancellation(Animation?.PlayHideAnimationAsync(cancellationToken)))
            return;
        // A tween that is cancelled while it plays ends early without throwing.
        if (cancellationToken.IsCancellationRequested)
            return;
        BeforeHide();
        Active = false;
        if (IsInitialized)
            UnsubscribeFromEvents();
        OnHidden();
        State = EState.Hidden;
    }

    /// <summary>Called once, when the element is shown for the first time.</summary>
    protected virtual Task InitializeProcessAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected virtual void OnInitialized() { }

    /// <summary>Called before the element becomes visible.</summary>
    protected virtual Task BeforeShowAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected virtual void SubscribeToEvents() { }
    protected virtual void OnShown() { }

    /// <summary>Called after the animation, while the element is still active.</summary>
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

    /// <summary>Waits for the animation, if there is one. Returns whether it throws an <see cref="OperationCanceledException"/>.</summary>
    static async Task<bool> ThrowsCancellation(Task? animation)
    {
        try
        {
            await (animation ?? Task.CompletedTask);
            return false;
        }
        catch (OperationCanceledException)
        {
            return true;
        }
    }
}
