namespace Look;

/// <summary>What lies over what on the board.</summary>
public static class BoardLayers
{
    public const int Ground = 0;
    public const int Dot = 1;
    public const int Arrow = 2;
    public const int Trail = 3;

    /// <summary>Over the resting ones, which then needn't be drawn again.</summary>
    public const int MovingArrow = 4;

    /// <summary>Arrows fly into them and through them, not over them.</summary>
    public const int Feature = 5;

    public const int Effect = 6;
}
