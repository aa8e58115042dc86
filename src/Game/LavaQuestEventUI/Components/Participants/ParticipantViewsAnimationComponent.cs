using System.Numerics;
using Engine;

namespace LavaQuestEventUI.Components;

/// <summary>How birds get from one step to the next, or don't.</summary>
public abstract class ParticipantViewsAnimationComponent : Component
{
    private protected IReadOnlyDictionary<string, PlayerViewComponent> PlayerInstances { get; private set; } = new Dictionary<string, PlayerViewComponent>();

    public void Setup(IReadOnlyDictionary<string, PlayerViewComponent> playerInstances) => PlayerInstances = playerInstances;

    /// <summary>Ids without a bird on the road are skipped.</summary>
    /// <param name="getWorldPositionOnSurface">For the first, second … bird that isn't the player.</param>
    public abstract Task MovePlayersAsync(
        IReadOnlyCollection<string> playersMoveIn, Func<int, Vector3> getWorldPositionOnSurface, Action<string> onPlayerMovedIn,
        Func<Vector3> getWorldPlayerPositionOnSurface,
        IReadOnlyCollection<string> playersMoveOut, Func<Vector3> getWorldPositionOutOfSurface, Action<string> onPlayerMovedOut,
        bool immediately, CancellationToken cancellationToken);
}
