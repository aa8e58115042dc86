namespace Look;

/// <summary>The sorting orders of what is drawn on the board, from back to front.</summary>
public static class BoardLayers
{
    public const int Ground = 0;
    public const int Dot = 1;
    public const int Arrow = 2;
    public const int Trail = 3;

    /// <summary>The layer of moving arrows. It is in front of the resting arrows, which then needn't be redrawn.</summary>
    public const int MovingArrow = 4;

    /// <summary>
    /// The layer of pipes, blades and blocks. It is in front of the arrows, which fly into them and through them.
    /// </summary>
    public const int Feature = 5;

    public const int Effect = 6;
}
