using System.Numerics;
using DataStorage;
using Engine.Drawing;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure.JsonLevel;
using Services;

namespace GameTests.Gameplay.Level.Boosters;

/// <summary>Tests the effects of boosters on the arrows of a board.</summary>
public sealed class BoardBoosterTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, on which A is blocked by B, and the others are free.</summary>
    const string Board = """
        aA.b...
        ...b.cC
        ...B...
        """;

    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Board, 1, "B")]
    [InlineData("aABb", 1, "A")]     // neither is free, so the first one is taken
    [InlineData(Board, 5, "BCA")]
    public void TheMagnetTakesAFreeArrowFirstAndThenAnyOthers(string board, int count, string taken)
    {
        _game.Play(board);
        var removed = new MagnetBooster().RemoveRiruvu(_game.Board, count);
        Assert.Equal(taken[0], Name(removed[0].Arrow));
        Assert.Equal(taken.Order(), removed.Select(pair => Name(pair.Arrow)).Order());
        Assert.Equal(_game.Board.Revedo.Count - taken.Length, _game.Board.RiruvuLeft);

        char Name(global::Gameplay.Level.Revedo.Arrow arrow) => (char)('A' + _game.Board.Revedo.ToList().IndexOf(arrow));
    }

    [Fact]
    public void AHighlightedHeadDoesNotStickOutOfAPipe()
    {
        _game.Play("aA.┘");
        ServiceLocator.BoosterHint.ShowNext();
        var line = _game.Board.GetView(_game.Board.Revedo[0])!.SceneObject.Find<LineRenderer>()!;
        _game.Tap("A");
        Assert.True(_game.Driver.RunUntil(() => line.EndShape == null, atMostSeconds: 2));
        Assert.DoesNotContain(line.Object.FindAll<SpriteRenderer>(), static sprite => sprite is { Enabled: true, Shape: not null });
    }

    /// <summary>
    /// Even when arrows leave and levels change quickly, each guide line must belong to the arrow at its start.
    /// </summary>
    [Fact]
    public void EachArrowHasAGuideLineUntilItLeaves()
    {
        _game.Play(Board);
        _game.Tap("B");
        _game.Driver.Run(0.1f);
        _game.Play(Board);
        _game.Driver.Run(0.1f);
        _game.Tap("C");
        _game.Driver.Run(0.2f);
        Assert.Empty(Lines());

        // Only the first switch in a level costs a booster, for which it returns true.
        Assert.True(ServiceLocator.BoosterGuideLines.Switch());
        // The lines start at the heads of A, to the right, and of B, downwards.
        Assert.Equal([(new(-2, 0, 1), 90), (new(0, 0, -1), 180)], Lines());
        Assert.False(ServiceLocator.BoosterGuideLines.Switch());
        Assert.Empty(Lines());
        // The lines are hidden now, but stay paid for.
        Assert.True(Data.Meta.StateGridBooster.Value);
    }

    /// <summary>The line shows the way that the arrow will fly once the arrows and blocks on it are gone.</summary>
    /// <param name="right">The farthest place of the line to the right, in cells from the head.</param>
    /// <param name="low">The lowest place.</param>
    /// <param name="high">The highest place. Straight lines are drawn upwards and then turned.</param>
    [Theory]
    [InlineData("aAbB1.", 0, 1, 5)]
    [InlineData("aA.*..", 0, 1, 1)]
    [InlineData("aA*...", 0, 0, 0)]     // there is no room for a dot
    [InlineData("aA.┌..", 0, 1, 1)]     // the pipe is closed on this side
    [InlineData("""
        aA.┐
        ...b
        ...B
        """, 2, -3, 0)]
    public void AGuideLineFollowsTheArrowsWay(string board, int right, int low, int high)
    {
        _game.Play(board);
        _game.Driver.Run(0.3f);
        ServiceLocator.BoosterGuideLines.Switch();
        _game.Driver.Run(1);
        // As y points up, the top of the bounds is their lower edge.
        var bounds = _game.Driver.App.World.Find<GuideLine>()!.Object.Find<SpriteRenderer>()!.Shape?.Bounds ?? default;
        Assert.Equal((right, low, high), ((int)MathF.Round(bounds.Right), (int)MathF.Round(bounds.Top), (int)MathF.Round(bounds.Bottom)));
    }

    /// <summary>Taps a cell of an arrow away from its middle, on the side towards the next cell.</summary>
    [Theory]
    [InlineData(0, 0.4f)]
    [InlineData(1, -0.4f)]
    [InlineData(1, 0.4f)]
    public void TheHammerStrikesTheTappedCell(int x, float offset)
    {
        _game.Play("aaA");
        _game.Driver.Run(0.1f);
        new HammerBoosterController().TryUse(default).SuccessTask.Forget();
        ServiceLocator.BoosterHammer!.SetArrowClicked(_game.Board.Revedo[0], _game.Dots.CellToWorldCenter(new(x, 0)) + new Vector3(offset, 0, 0));
        _game.Driver.Run(0.1f);
        var hammer = _game.Driver.App.World.Find<BoardHammer>()!;
        Assert.Equal(new(x, 0, 0), hammer.Transform.LocalPosition + BoardHammer.StruckCell);
    }

    /// <summary>The dots below a struck arrow glow for a moment. Then they must look like all others, whatever happens meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StruckDotsReturnToTheColourOfTheTheme(bool isThemeSwitched)
    {
        // C stays, as the dots only glow if the level goes on.
        _game.Play("aAbB\ncC..");
        _game.Driver.Run(0.1f);
        new HammerBoosterController().TryUse(default).SuccessTask.Forget();
        ServiceLocator.BoosterHammer!.SetArrowClicked(_game.Board.Revedo[1], default);
        _game.Driver.Run(0.3f);
        // Flies over the dots and lights them up, just before the hammer strikes.
        _game.Tap("A");
        _game.Driver.Run(1);
        if (isThemeSwitched)
        {
            SaveUtility.DarkTheme = !SaveUtility.DarkTheme;
            Data.Gameplay.ToggleTheme(SaveUtility.DarkTheme, withAnimation: true);
        }
        _game.Driver.Run(3);
        var expected = ColorsConfig.Instance.GetDotColor(SaveUtility.DarkTheme).ToHex();
        Assert.All(_game.Dots.Dots, dot => Assert.Equal(expected, dot.Find<SpriteRenderer>(inactiveToo: true)!.Color.ToHex()));
    }

    /// <summary>Returns the visible guide lines. They start at a position relative to the middle of the board.</summary>
    (Vector3 Start, int Angle)[] Lines() =>
        [.. _game.Driver.App.World.FindAll<GuideLine>().Select(static line => (line.Transform.Position, (int)MathF.Round(line.Transform.Euler.Y)))];
}
