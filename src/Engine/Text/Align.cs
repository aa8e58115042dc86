using System.Numerics;

namespace Engine.Text;

/// <summary>Where something stands within the room that it has.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>What stands somewhere within its own room.</summary>
public interface IAligned
{
    Align Align { get; set; }
}

public static class AlignExtensions
{
    /// <summary>The shares of the free room that lie to the left of it and above it.</summary>
    public static Vector2 Shares(this Align align) => new((int)align % 3 / 2f, (int)align / 3 / 2f);

    /// <summary>The same on the other side.</summary>
    public static Align Mirrored(this Align align) => align + 2 - 2 * ((int)align % 3);
}
