using System.Numerics;

namespace Look;

/// <summary>How things lie on the board.</summary>
public static class BoardPose
{
    /// <summary>Lays down what is drawn upright, its upper edge away from the player. In degrees.</summary>
    public static readonly Vector3 LyingFlat = new(90, 0, 0);
}
