using System.Numerics;

namespace Look;

/// <summary>The rotations of objects on the board.</summary>
public static class BoardPose
{
    /// <summary>
    /// The rotation, in degrees, that lays an upright drawing flat on the board, with its upper edge away from the player.
    /// </summary>
    public static readonly Vector3 LyingFlat = new(90, 0, 0);
}
