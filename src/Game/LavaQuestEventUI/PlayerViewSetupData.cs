using System.Numerics;
using Services.Profile;

namespace LavaQuestEventUI;

/// <summary>The initial data of a bird on the road.</summary>
/// <param name="PlayerData">The participant to whom the bird belongs.</param>
/// <param name="Offset">The position relative to the middle of the step, in canvas units.</param>
/// <param name="IsRemove">
/// Whether the bird will miss the next step and fall into the lava. Only set on a step that hasn't room for all birds.
/// </param>
public readonly record struct PlayerViewSetupData(IPlayerViewData PlayerData, Vector3 Offset, bool IsRemove);
