namespace Gameplay.Tutorials;

/// <summary>
/// A step of a tutorial, which shows something or waits for the player. The steps run one after the other.
/// </summary>
public interface ITutorialStep : IDisposable
{
    /// <summary>Called for all steps of a part together, before the first one starts.</summary>
    Task InitializeAsync();

    Task StartAsync();

    /// <summary>Called when the step is complete, before <see cref="StopAsync"/>.</summary>
    Task EndAsync();

    /// <summary>Called when the step is complete, or when the tutorial ends before that.</summary>
    Task StopAsync();
}

/// <summary>A step that raises <see cref="OnComplete"/> when it is complete.</summary>
public abstract class TutorialStepBase : ITutorialStep
{
    public event Action<TutorialStepBase>? OnComplete;

    /// <summary>Whether the player may pause the game during the step.</summary>
    public bool IsSettingsAvailable { get; init; }

    /// <summary>Cancelled when the tutorial is destroyed, even if the step isn't complete.</summary>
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
