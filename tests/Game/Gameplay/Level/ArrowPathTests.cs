using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace GameTests;

public sealed class ArrowPathTests
{
    /// <summary>
    /// Arrow A flies. "→32" means that it enters the cell in column 3 and row 2 to the right. The lower left cell is 00.
    /// </summary>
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
    // A pipe turns an arrow that arrives at one of its two openings, and blocks all others.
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
    // No arrow can cross the cell in front of a pipe's opening: here 40, below the pipe. The arrow is blocked one cell before.
    [InlineData("locked by a feature at 30 →20 →30", """
        ....┐
        aaA..
        """)]
    // This pipe has no opening at its lower side.
    [InlineData("free →30 →40", """
        ....└
        aaA..
        """)]
    public void AnArrowFliesUntilSomethingStopsIt(string expected, string drawing)
    {
        var board = new InvisibleBoard(DrawnLevel.Parse(drawing));
        Assert.Equal(expected, Describe(board.FindWay(board.Remaining[0])));
    }

    /// <summary>An arrow counts as blocked if it would circle endlessly, although there is no obstacle.</summary>
    [Fact]
    public void ARingOfPipesBlocksAnArrow()
    {
        var level = DrawnLevel.Parse("""
            ┌.┐
            ...
            └.┘
            """);
        var path = new WayFinder(level.GetSize(), level.LevelFeatureData).FindPath(head: new(1, 0), neck: new(0, 0));
        Assert.True(path.Locked);
        Assert.False(path.Collision.HasCollision);
    }

    [Fact]
    public void ADirectionIsAlongARowOrAColumn()
    {
        Assert.Equal(Arrow.Direction.UP, Arrow.GetDirection(Cell.Zero, new Cell(0, 7)));
        Assert.Equal("Invalid direction delta (1,1). Expected unit step.", Assert.Throws<ArgumentException>(() => Arrow.GetDirection(Cell.Zero, new Cell(3, 2))).Message);
    }

    /// <summary>Returns what ends the arrow's flight, and each cell that it enters with its direction there.</summary>
    static string Describe(ArrowPath path)
    {
        var result = path.Locked ? "locked" : "free";
        if (path.Collision.CollisionTile is var (x, y))
            result += path.Locked ? $" by {(path.Collision.Blocker == null ? "a feature" : "an arrow")} at {x}{y}" : $", ends at {x}{y}";
        var steps = path.Select(step => $"{"↑↓←→"[(int)step.Direction]}{step.Tile.X}{step.Tile.Y}");
        return $"{result} {string.Join(' ', steps)}";
    }
}
