using Engine;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;

namespace Kesh.Infrastructure.Core;

/// <summary>
/// Runs the game scene: creates its services, starts levels, and runs a sequence of steps whenever a level ends. The game defines
/// these services and steps.
/// </summary>
public abstract class LevelController : Component
{
    LocalServiceContainer? _service;

    /// <summary>The controller of the current level; null between levels.</summary>
    public IGameplayController? Playing { get; private set; }

    public virtual void InitServices()
    {
        _service = LocalServiceContainer.Create();
        RegisterServices();
    }

    public virtual void InitData() { }
    public virtual void DeInitService() => _service?.DeInit();
    public abstract void DeInitData();

    /// <summary>Registers the scene's services in the order in which they are initialised.</summary>
    public abstract void RegisterServices();

    // Each call returns a new sequence.
    public abstract InitGameSequence GetInitGameSequence();
    public abstract GameSequence GetWinSequence();
    public abstract GameSequence GetLoseSequence();
    public abstract GameSequence GetLeaveSequence();
    public abstract GameSequence GetReviveSequence();
    public abstract GameSequence GetDebugSequence();

    /// <summary>Cleans up data and services. Meant for games that replace their scene while they run.</summary>
    public void BeforeDestroy()
    {
        DeInitData();
        DeInitService();
    }

    protected override void OnStarted()
    {
        InitData();
        InitServices();
        Enter(GetInitGameSequence());
    }

    /// <summary>Runs a sequence that ends with the start of a level.</summary>
    protected void Enter(InitGameSequence sequence)
    {
        sequence.GameplayReady += OnGameplayReady;
        Run(sequence);
    }

    protected void Run(GameSequence sequence, params ReadOnlySpan<(string Key, object Value)> context)
    {
        foreach (var (key, value) in context)
            sequence.AddToContext(key, value);
        sequence.Broken += OnLevelStartFailed;
        sequence.Start();
    }

    protected virtual void OnWin() => Run(GetWinSequence(), (GameSequenceTags.LevelController, this));

    /// <summary>Called when a vital step has failed, so that no level can start.</summary>
    protected virtual void OnLevelStartFailed() { }

    void OnGameplayReady(IGameplayController gameplayController)
    {
        Playing = gameplayController;
        // Only Revive doesn't end the play: the level continues with the same controller.
        gameplayController.Win += EndPlay;
        gameplayController.DebugRestart += EndPlay;
        gameplayController.Lose += _ => EndPlay();
        gameplayController.Leave += EndPlay;
        gameplayController.Win += OnWin;
        gameplayController.Revive += OnRevive;
        gameplayController.DebugRestart += OnDebugRestart;
        gameplayController.Lose += OnLose;
        gameplayController.Leave += OnLeave;
        gameplayController.Start();
    }

    void EndPlay() => Playing = null;

    void OnLose(LoseReason reason) =>
        Run(GetLoseSequence(), (GameSequenceTags.LevelController, this), (GameSequenceTags.LoseReason, reason));

    void OnLeave() =>
        Run(GetLeaveSequence(), (GameSequenceTags.LevelController, this), (GameSequenceTags.LoseReason, LoseReason.BackToHome));

    // The level isn't restarted, so the steps don't need the level controller.
    void OnRevive() => Run(GetReviveSequence(), (GameSequenceTags.LoseReason, LoseReason.Revive));

    void OnDebugRestart() =>
        Run(GetDebugSequence(), (GameSequenceTags.LevelController, this), (GameSequenceTags.LoseReason, LoseReason.Debug));
}
