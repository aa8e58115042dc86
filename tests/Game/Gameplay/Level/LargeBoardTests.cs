using System.Numerics;
using Engine.Drawing;
using Gameplay.Level.Revedo;
using Gameplay.Sequence.EndElement;
using Services;

namespace GameTests;

public sealed class LargeBoardTests : IDisposable
{
    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Uses a window of 540 x 960 pixels, two thirds of which show the board, and the largest levels: the widest one, the tallest
    /// one, and the one with the most arrows.
    /// </summary>
    [Theory]
    [InlineData("width")]
    [InlineData("height")]
    [InlineData("arrows")]
    public void ArrowsOfLargeBoardsCanBeHitWithoutZooming(string size)
    {
        _game.Driver.AtLevel(ShippedLevels.Largest(level => size switch
        {
            "width" => level.XSize,
            "height" => level.YSize,
            _ => level.Revedo!.Count,
        }));
        _game.Play();
        while (PlayedGame.Board.Revedo.FirstOrDefault(arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked) is { } arrow)
        {
            var middle = Camera.Main!.WorldToWindow(ServiceLocator.DotsController.CellToWorldCenter(Arrow.GetCenterArrow(arrow)));
            _game.Driver.Click(new Vector2(middle.X, middle.Y));
            _game.Driver.Run(0.1f);
            Assert.True(arrow.Collected, $"The arrow at {arrow.Start} was not hit");
        }
        Assert.Equal(WinScreenElement.ScreenName, _game.RunUntilShown(WinScreenElement.ScreenName));
    }
}
