using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor;
using LevelEditor.Validator;
using LevelEditor.Validator.New;

namespace GameTests;

/// <summary>
/// Tests the check whether a level can be solved. In the drawings, "aA" is an arrow from tail to head, "2" a block that needs two
/// arrows, and "*" a blade. <see cref="DrawnLevel"/> has all signs.
/// </summary>
public class ValidatorTests
{
    [Theory]
    [InlineData("", "JSON empty")]
    [InlineData("{", "JSON parse error")]
    [InlineData("null", "Invalid level data")]
    [InlineData("""{"XSize":2,"YSize":1,"Revedo":[]}""", "Invalid level data")]
    [InlineData("""{"XSize":0,"YSize":1,"Revedo":[{"Indices":[0,1]}]}""", "Invalid level data")]
    public void InvalidLevelTextsAreReported(string text, string expected)
    {
        Assert.False(LevelValidatorV2.Validate(text, out var message));
        Assert.Equal(expected, message);
    }

    [Theory]
    [InlineData("aAbB", "All arrows released in 2 steps")]
    [InlineData("aABb", "2 arrows remain blocked")]
    // The arrow blocks its own way.
    [InlineData("aaa\na.a\nA.a\n..a\naaa", "1 arrows remain blocked")]
    // The first bump and the other arrow's exit both count for the block.
    [InlineData("aA2\nbB.", "All arrows released in 2 steps")]
    [InlineData("aA3\nbB.", "1 arrows remain blocked")]
    // An arrow destroyed by a blade doesn't count for a block.
    [InlineData("aA*..\nbB2..\n.....", "1 arrows remain blocked")]
    [InlineData("aA0", "All arrows released in 1 steps")]       // the block is already open
    // A pipe turns an arrow that arrives at one of its openings, and blocks any other.
    [InlineData("aA┐\n...", "All arrows released in 1 steps")]
    [InlineData("aA┌\n...", "1 arrows remain blocked")]
    // An arrow can't cross the cell in front of a pipe's opening.
    [InlineData("...┐\naA..", "1 arrows remain blocked")]               // the pipe opens downwards, into the arrow's way
    [InlineData("...┘\naA..", "All arrows released in 1 steps")]        // the pipe opens upwards
    [InlineData("aA..\n...┘", "1 arrows remain blocked")]
    [InlineData("aA..\n...┐", "All arrows released in 1 steps")]
    public void TheMessageContainsTheNumberOfArrowsThatLeave(string drawing, string expected)
    {
        var isSolved = LevelValidatorV2.Validate(SaveUtility.GetJsonFromLevelDto(DrawnLevel.Parse(drawing)), out var message);
        Assert.Equal(expected, message);
        Assert.Equal(expected.StartsWith("All"), isSolved);
    }

    [Theory]
    [InlineData("aAbB", "All arrows (2) released.")]
    [InlineData("aABb\ncC..", "2 arrows remain blocked after 1 steps.")]
    [InlineData("aA3", "All arrows (1) released.")]
    [Obsolete("Tests an obsolete class")]
    public void TheOldValidatorIgnoresFeatures(string drawing, string expected)
    {
        Assert.Equal(expected.StartsWith("All"), LevelValidator.CheckSolvable(DrawnLevel.Parse(drawing), out var message));
        Assert.Equal(expected, message);
    }

    [Fact]
    public void AnArrowThatCirclesForeverCountsAsGone()
    {
        var level = DrawnLevel.Parse(".┌.┐\n....\n.└.┘");
        // No arrow could fly into the ring of pipes, so its head is on the pipe └. A drawing can't show two things in a cell.
        const int Tail = 0, Head = 1;       // cells are counted from the lower left corner
        level.Revedo!.Add(new() { Indices = [Head, Tail] });
        Assert.True(LevelSimulation.Solve(level).Solvable);
    }

    [Fact]
    public void AnUnsupportedFeatureIsReported()
    {
        var level = DrawnLevel.Parse("aA.");
        level.LevelFeatureData.Add(new() { Index = 2, FeatureType = LevelFeatureType.None });
        var error = Assert.ThrowsAny<Exception>(() => LevelValidatorV2.Validate(SaveUtility.GetJsonFromLevelDto(level), out _));
        Assert.Equal("Unknown feature type None", error.Message);
    }

    [Fact]
    public void TheCurrentBoardIsSimulatedWithoutChangingIt()
    {
        using var game = new BoardGame();
        game.Play("aABbcC");
        var result = LevelSimulation.SolveRuntimeDetailed(game.Board, game.Features);
        Assert.Equal((false, 1), (result.Solvable, result.Steps));
        Assert.Equal([game.Board.Revedo[2]], result.Released);
        Assert.Equal([game.Board.Revedo[0], game.Board.Revedo[1]], result.Blocked);
        Assert.All(game.Board.Revedo, static arrow => Assert.False(arrow.Collected));

        Assert.True(LevelSimulation.SolveRuntimeDetailed(game.Board, game.Features, arrow => arrow != game.Board.Revedo[1]).Solvable);
    }

    /// <summary>The simulation has its own rules. For all levels of the game, its result must match the game's.</summary>
    [Fact]
    public void TheSimulationMatchesTheGameInAllLevels()
    {
        using var game = new Driver.GameDriver();
        var content = game.App.Content;
        var levels = content.List("levels", ".json").Select(content.ReadText).ToArray();
        Assert.InRange(levels.Length, 200, int.MaxValue);
        Assert.All(levels, static text => Assert.True(LevelValidatorV2.Validate(text, out _) == new InvisibleBoard(SaveUtility.GetLevelDtoFromJson(text)!).CanBeEmptied()));
    }
}
