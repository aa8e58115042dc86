using System.Numerics;
using Services.Profile;

namespace LavaQuestEventUI;

/// <summary>A bird on the road.</summary>
/// <param name="PlayerData">Whose it is.</param>
/// <param name="Offset">From the middle of its step, in the road's units.</param>
/// <param name="IsRemove">It won't reach the next step.</param>
public readonly record struct PlayerViewSetupData(IPlayerViewData PlayerData, Vector3 Offset, bool IsRemove);
