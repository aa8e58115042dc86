using Engine;
using Gameplay.Level.Revedo;
using LevelEditor;

namespace GameTests;

public sealed class ArrowPathTests
{
    [Theory]
    [InlineData("free →32 →42", """
        .....
        .....
        aaA..
        .....
        .....
        """)]
    // A head at the edge leaves through the cell beyond it.
    [InlineData("free →50", "..aaA")]
    // An arrow that is blocked by its neighbour bumps into it from its own cell, which is then part of the path.
    [InlineData("locked by an arrow at 31 →21 →31", """
        ...B.
        aaAb.
        .....
        """)]
    [InlineData("locked by an arrow at 41 →31 →41", """
        ....B
        aaA.b
        .....
        """)]
    [InlineData("locked by an arrow at 30 →20 →30", """
        aaaa
        a..a
        aA.a
        """)]
    // A block stops arrows until its number is 0. "*" is a blade, in which an arrow ends.
    [InlineData("locked by a feature at 30 →20 →30", "aaA1Bb")]
    [InlineData("free →30 →40", "aaA0.")]
    [InlineData("free, ends at 30 →30", "aaA*Bb")]
    [InlineData("free ↓32 ↓31 ↓30", """
        aaA┐.
        .....
        .....
        """)]
    [InlineData("locked by a feature at 30 →20 →30", "aaA┌.")]
    [InlineData("free →20 ↑30 ↑31 ←32 ←22 ←12 ←02", """
        ...┐
        ....
        aA.┘
        """)]
    // An arrow can't cross the opening of a pipe beside its way, here at the cell 41. It is blocked one cell before, at 31.
    [InlineData("locked by a feature at 31 →21 →31", """
        ....┐
        aaA.B
        ....b
        """)]
    [InlineData("free →30 →40", """
        ....└
        aaA..
        """)]
    public void AnArrowFliesUntilSomethingStopsIt(string expected, string drawing)
    {
        var board = new InvisibleBoard(DrawnLevel.Parse(drawing));
        Assert.Equal(expected, Describe(board.FindWay(board.Remaining[0])));
    }

    [Fact]
    public void ARingOfPipesBlocksAnArrow()
    {
        var board = new InvisibleBoard(DrawnLevel.Parse("""
            ┌.┐
            ...
            └.┘
            """));
        var path = board.FindWay(head: new(1, 0), neck: new(0, 0));
        Assert.Equal((true, false), (path.Locked, path.Collision.HasCollision));
    }

    [Fact]
    public void ADirectionIsAlongARowOrAColumn()
    {
        Assert.Equal(Arrow.Direction.UP, Arrow.GetDirection(Cell.Zero, new Cell(0, 7)));
        Assert.Equal("Invalid direction delta (1,1). Expected unit step.", Assert.Throws<ArgumentException>(() => Arrow.GetDirection(Cell.Zero, new Cell(3, 2))).Message);
    }

    /// <summary>
    /// Returns what ends the arrow's flight, and each cell that it enters with its direction there. The cells are written as column
    /// and row.
    /// </summary>
    static string Describe(ArrowPath path)
    {
        var end = "";
        if (path.Collision.CollisionTile is var (x, y))
            end = path.Locked ? $" by {(path.Collision.Blocker == null ? "a feature" : "an arrow")} at {x}{y}" : $", ends at {x}{y}";
        return $"{(path.Locked ? "locked" : "free")}{end} {string.Join(' ', path.Select(step => $"{"↑↓←→"[(int)step.Direction]}{step.Tile.X}{step.Tile.Y}"))}";
    }
}
