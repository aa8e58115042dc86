using Kesh.Infrastructure.Core;

namespace Kesh.Infrastructure.Sequence;

/// <summary>
/// The sequence that leads into a level. One of its elements must put the level's gameplay controller into the context.
/// </summary>
public abstract class InitGameSequence : GameSequence
{
    public event Action<IGameplayController>? GameplayReady;

    protected override void Finish()
    {
        GameplayReady?.Invoke((IGameplayController)Context[GameSequenceTags.GameplayController]!);
        base.Finish();
    }
}
