namespace Gameplay.Tutorials;

/// <summary>
/// One thing that a tutorial shows or waits for. All steps of a part are initialised together; then each is started, and
/// ended and stopped when it is complete.
/// </summary>
public interface ITutorialStep : IDisposable
{
    Task InitializeAsync();
    Task StartAsync();
    Task EndAsync();
    Task StopAsync();
}

/// <summary>A step that says by itself when it is complete.</summary>
public abstract class TutorialStepBase : ITutorialStep
{
    public event Action<TutorialStepBase>? OnComplete;

    /// <summary>Whether the player may pause the game meanwhile.</summary>
    public bool IsSettingsAvailable { get; init; }

    /// <summary>Cancelled when the tutorial goes, however far it has come.</summary>
    protected internal CancellationToken Token { get; internal set; }

    public virtual bool IsPauseAvailable() => IsSettingsAvailable;
    public virtual bool IsGameBoostersPanelAvailable() => true;
    public virtual Task InitializeAsync() => Task.CompletedTask;
    public virtual Task StartAsync() => Task.CompletedTask;
    public virtual Task EndAsync() => Task.CompletedTask;
    public virtual Task StopAsync() => Task.CompletedTask;
    public virtual void Complete() => OnComplete?.Invoke(this);
    public virtual bool IsGamePlayInputsAvailable() => true;
    public virtual bool IsGameTopPanelAvailable() => true;
    public virtual void Dispose() { }
}
