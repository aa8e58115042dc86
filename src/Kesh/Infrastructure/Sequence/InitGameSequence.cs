using Kesh.Infrastructure.Core;

namespace Kesh.Infrastructure.Sequence;

/// <summary>The way into a level. One of its elements makes the controller of the play that follows.</summary>
public abstract class InitGameSequence : GameSequence
{
    public event Action<IGameplayController>? GameplayReady;

    protected override void Finish()
    {
        GameplayReady?.Invoke((IGameplayController)Context[GameSequenceTags.GameplayController]!);
        base.Finish();
    }
}
