using System.Numerics;

namespace Engine.Text;

/// <summary>The position of something within the space available to it.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Has content that can be aligned within its own area.</summary>
public interface IAligned
{
    Align Align { get; set; }
}

public static class AlignExtensions
{
    /// <summary>Returns the shares of the free space that lie to the left of the content and above it: 0, 0.5 or 1.</summary>
    public static Vector2 Shares(this Align align) => new((int)align % 3 / 2f, (int)align / 3 / 2f);

    /// <summary>Returns the alignment with left and right swapped.</summary>
    public static Align Mirrored(this Align align) => align + 2 - 2 * ((int)align % 3);
}
