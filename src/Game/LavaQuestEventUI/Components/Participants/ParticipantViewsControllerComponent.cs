using System.Numerics;
using Engine;
using Engine.Interface;
using Services.Profile;

namespace LavaQuestEventUI.Components;

/// <summary>Creates the birds on the road, and moves them to the next step.</summary>
public sealed class ParticipantViewsControllerComponent : Component
{
    /// <summary>The format of the names of the birds' objects, such as "player_7)".</summary>
    const string INSTANCE_PLAYER_VIEW_NAME_FORMAT = "player_{0})";

    readonly Dictionary<string, PlayerViewComponent> _instances = [];

    public required Func<PlayerViewComponent> PlayerViewTemplate { get; init; }
    public required UiComponent InstancesParent { get; init; }
    public required ParticipantViewsAnimationComponent Animation { get; init; }

    public void SetupPlayers(
        IReadOnlyList<PlayerViewSetupData> playersSetupData, Func<Vector3> getWorldPositionOnSurface, Func<Vector3> getWorldPlayerPositionOnSurface)
    {
        Animation.Setup(_instances);
        foreach (var (data, offset, _) in playersSetupData)
        {
            if (_instances.ContainsKey(data.Id))
                continue;
            var view = _instances[data.Id] = PlayerViewTemplate();
            view.Name = string.Format(INSTANCE_PLAYER_VIEW_NAME_FORMAT, data.Id);
            InstancesParent.Add(view);
            view.SetupPlayer(data);
            if (data.Id == UserViewData.USER_ID)
            {
                view.Transform.Position = getWorldPlayerPositionOnSurface();
                continue;
            }
            view.Object.MoveToBack();
            view.Transform.Position = getWorldPositionOnSurface();
            view.Transform.LocalPosition += offset;
        }
        // No other bird may cover the player's.
        if (_instances.TryGetValue(UserViewData.USER_ID, out var player))
            player.Object.MoveToFront();
    }

    /// <summary>Lets all birds jump: some onto the next step, the others into the lava beside it.</summary>
    /// <param name="playersMoveIn">The ids of the birds that reach the step.</param>
    /// <param name="getWorldPositionOnSurface">Returns a random point on the step.</param>
    /// <param name="getWorldPlayerPositionOnSurface">Returns the point on the step that is kept for the player's own bird.</param>
    /// <param name="playersMoveOut">The ids of the birds that miss the step.</param>
    /// <param name="getWorldPositionOutOfSurface">Returns a random point in the lava.</param>
    public Task MovePlayersAsync(
        IReadOnlyCollection<string> playersMoveIn, Func<Vector3> getWorldPositionOnSurface, Func<Vector3> getWorldPlayerPositionOnSurface,
        IReadOnlyCollection<string> playersMoveOut, Func<Vector3> getWorldPositionOutOfSurface, bool immediately, CancellationToken cancellationToken) =>
        Animation.MovePlayersAsync(
            playersMoveIn, _ => getWorldPositionOnSurface(), onPlayerMovedIn: OnPlayerMovedToNextStep, getWorldPlayerPositionOnSurface,
            playersMoveOut, getWorldPositionOutOfSurface, onPlayerMovedOut: OnPlayerThrownOut, immediately, cancellationToken);

    /// <summary>Does nothing, as a bird that has landed on the next step stays visible there.</summary>
    public void OnPlayerMovedToNextStep(string playerId) { }

    public void OnPlayerThrownOut(string playerId) => _instances[playerId].Active = false;
}
