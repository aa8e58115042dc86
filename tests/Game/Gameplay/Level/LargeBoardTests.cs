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
    /// Uses a window of 540 x 960 pixels, two thirds of which show the board, and the largest levels: one with blocks and pipes,
    /// the tallest one, which has blades, and the widest one.
    /// </summary>
    [Theory]
    [InlineData(180)]
    [InlineData(190)]
    [InlineData(200)]
    public void ArrowsOfLargeBoardsCanBeHitWithoutZooming(int level)
    {
        _game.Driver.AtLevel(level);
        _game.Play();
        Assert.Equal($"level-{level:000}", LevelService.GetCurrentLevelData().LevelName);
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
