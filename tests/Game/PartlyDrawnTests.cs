using Gameplay.LevelFeature;
using GameTests.UI.Screens;
using Services;

namespace GameTests;

/// <summary>Tests that all visible changes are drawn, and little else.</summary>
public class PartlyDrawnTests
{
    public static TheoryData<string> Screens => [.. FilledScreens.Keys()];

    /// <summary>Covers flying and blocked arrows, dots, trails, shaking features, the timer of the combo and pulsing boosters.</summary>
    [Fact]
    public void TheBoardIsDrawnCorrectlyWhileArrowsMove()
    {
        using var game = new PlayedGame();
        using var picture = new PartlyDrawnPicture();
        game.Driver.AtLevel(ShippedLevels.First(static level => level.Revedo!.Count > 40 && level.LevelFeatureData.Exists(static feature => feature.FeatureType == LevelFeatureType.Block)));
        game.Play();
        picture.Run(game.Driver, frames: 60);
        // The last arrow is blocked, and the first ones leave one after another. The blocked one is tapped before there is a combo, as
        // the end of a combo draws the whole window.
        foreach (var arrow in PlayedGame.Board.Revedo.Take(19).Prepend(PlayedGame.Board.Revedo[^1]).ToArray())
        {
            arrow.OnClick();
            picture.Run(game.Driver, frames: 17);
        }
        picture.Run(game.Driver, frames: 600);
        // Of these 1000 frames, at most a fifth may draw everything again.
        Assert.InRange(picture.WholePictures, 1, 200);
    }

    [Fact]
    public void ThePulseOfTheLastStarRedrawsOnlyItsSurroundings()
    {
        using var game = new PlayedGame();
        using var picture = new PartlyDrawnPicture();
        game.SetLevels(extraMoves: 10, "aAbBcC");
        game.Play();
        // A and B are blocked, and each of these taps costs a star.
        PlayedGame.Tap("AB");
        Assert.Equal(1, ServiceLocator.Score!.CurrentValue);
        game.Driver.Run(3);
        picture.Run(game.Driver, frames: 300);
        Assert.Equal(1, picture.WholePictures);
    }

    /// <summary>Covers everything that moves all the time, such as reeds and demonstrations.</summary>
    [Theory]
    [MemberData(nameof(Screens))]
    public async Task EveryScreenIsDrawnCorrectlyWhileItWaits(string key)
    {
        using var board = new BoardGame();
        using var picture = new PartlyDrawnPicture();
        await FilledScreens.Open(board, key);
        picture.Run(board.Driver, frames: 150);
    }
}
