using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>How far from an arrow a tap may be and still mean it.</summary>
public sealed class InputConfig : ConfigWithJson<InputConfig.Data>
{
    public float PickRadiusWorld => Config.PickRadiusWorld;

    /// <summary>How far a tap reaches behind the board, in cells.</summary>
    public float ExtraRaypadCells => Config.ExtraRaypadCells;

    /// <summary>In seconds of real time: a second tap within them doesn't count.</summary>
    public float ClickDebounce => Config.ClickDebounce;

    /// <summary>In cells: where to look for an arrow when nothing was hit.</summary>
    public int GridNeighborRadius => Config.GridNeighborRadius;

    public sealed record Data
    {
        public float PickRadiusWorld { get; init; } = 0.7f;
        public float ExtraRaypadCells { get; init; } = 2;
        public float ClickDebounce { get; init; } = 0.05f;
        public int GridNeighborRadius { get; init; } = 2;
    }
}
