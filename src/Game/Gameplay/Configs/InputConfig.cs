using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The tolerances with which a tap is matched to an arrow.</summary>
public sealed class InputConfig : ConfigWithJson<InputConfig.Data>
{
    /// <summary>
    /// How far a finger on a blocked arrow can be from the middle of a free one's cell to select that, in world units. At 1, the width of a
    /// cell, a finger in the middle of a blocked arrow would select its neighbour.
    /// </summary>
    public float PickRadiusWorld => Config.PickRadiusWorld;

    /// <summary>
    /// The distance by which the ray of a tap continues behind the board's plane, in cells, to also hit arrows slightly behind it.
    /// </summary>
    public float ExtraRaypadCells => Config.ExtraRaypadCells;

    /// <summary>The real time after a tap in which further taps in the same place are ignored, in seconds.</summary>
    public float ClickDebounce => Config.ClickDebounce;

    /// <summary>The distance from the tapped cell within which arrows are searched if the tap has hit none, in cells.</summary>
    public int GridNeighborRadius => Config.GridNeighborRadius;

    public sealed record Data
    {
        public float PickRadiusWorld { get; init; } = 0.7f;
        public float ExtraRaypadCells { get; init; } = 2;
        public float ClickDebounce { get; init; } = 0.05f;
        public int GridNeighborRadius { get; init; } = 2;
    }
}
