using System.Numerics;
using Engine;

namespace LavaQuestEventUI.Components;

/// <summary>Animates the birds that jump to the next step, and those that miss it.</summary>
public abstract class ParticipantViewsAnimationComponent : Component
{
    private protected IReadOnlyDictionary<string, PlayerViewComponent> PlayerInstances { get; private set; } = new Dictionary<string, PlayerViewComponent>();

    public void Setup(IReadOnlyDictionary<string, PlayerViewComponent> playerInstances) => PlayerInstances = playerInstances;

    /// <summary>Moves birds to the next step, and others beside it. Skips ids that have no view on the road.</summary>
    /// <param name="getWorldPositionOnSurface">Returns the position on the step for the bird at an index. The player's own bird
    /// isn't counted.</param>
    public abstract Task MovePlayersAsync(
        IReadOnlyCollection<string> playersMoveIn, Func<int, Vector3> getWorldPositionOnSurface, Action<string> onPlayerMovedIn,
        Func<Vector3> getWorldPlayerPositionOnSurface,
        IReadOnlyCollection<string> playersMoveOut, Func<Vector3> getWorldPositionOutOfSurface, Action<string> onPlayerMovedOut,
        bool immediately, CancellationToken cancellationToken);
}
