namespace Gameplay.Level.Revedo;

/// <summary>An arrow on the board: the cells that it lies on, its head first.</summary>
public sealed class Arrow
{
    public enum Direction { UP, DOWN, LEFT, RIGHT }
}
