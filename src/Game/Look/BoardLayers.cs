namespace Look;

/// <summary>What lies over what on the board.</summary>
public static class BoardLayers
{
    public const int Ground = -2;
    public const int Dot = -1;
    public const int Arrow = 0;

    /// <summary>Arrows fly into them and through them, not over them.</summary>
    public const int Feature = 1;

    public const int Effect = 2;
}
