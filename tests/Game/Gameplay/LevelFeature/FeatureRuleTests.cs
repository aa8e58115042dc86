using DataStorage;
using Gameplay.LevelFeature;

namespace GameTests;

/// <summary>
/// Tests blocks and blades on boards for <see cref="DrawnLevel"/>, where a digit is a block that needs this many arrows, and "*" is
/// a blade.
/// </summary>
public sealed class FeatureRuleTests : IDisposable
{
    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>A block counts all arrows of the board, even those that never reach it.</summary>
    [Theory]
    [InlineData("FirstInteractionPerArrow", "2, 2, 1, gone, gone")]
    [InlineData("SuccessOnly", "3, 3, 2, 1, gone")]
    public void EachArrowCountsOnceForABlock(string mode, string expected)
    {
        Data.Configs.LevelFeaturesConfig.InitWithRemote($$"""{"BlockFeature": {"MoveConsumeMode": "{{mode}}"} }""");
        // The second level reuses the views of the first.
        for (var level = 0; level < 2; level++)
        {
            _game.Play("""
                aA3.
                bB..
                cC..
                dD..
                """);
            var counts = "AABCD".Select(arrow =>
            {
                _game.Tap($"{arrow}");
                _game.Driver.Run(10);
                return _game.Features.TryGetFeature(new(2, 3), out var block) ? ((BlockFeatureView)block).Value.ToString() : "gone";
            });
            Assert.Equal(expected, string.Join(", ", counts));
        }
        _game.Tap("A");
        _game.Driver.Run(1);
        Assert.True(_game.Board.IsLevelCompleted);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(0.1f)]      // the arrow is still moving
    public void ARestoredArrowDoesNotCountAgainForBlocks(float secondsUntilResumed)
    {
        _game.Play("""
            aA3.
            bB..
            """);
        _game.Tap("A");
        _game.Driver.Run(secondsUntilResumed);
        for (var i = 0; i < 2; i++)
        {
            _game.Resume();
            _game.Tap("A");
            _game.Driver.Run(10);
        }
        _game.Features.TryGetFeature(new(2, 1), out var block);
        Assert.Equal(2, ((BlockFeatureView)block!).Value);
    }

    [Fact]
    public void ABladeDestroysAnArrowCellByCell()
    {
        _game.Play("""
            aaaA.....*bB
            """);
        _game.Tap("A");
        var view = _game.Board.GetView(_game.Board.Revedo[0])!;
        Assert.True(_game.Driver.RunUntil(() => !view.Head.Object.Active, atMostSeconds: 2));
        Assert.NotNull(view.Arrow);
        Assert.True(_game.Driver.RunUntil(() => view.Arrow == null, atMostSeconds: 1));
        Assert.Single(_game.Board.AllViews);
    }

    [Theory]
    [InlineData("aaaA*")]
    [InlineData("""
        aaaA*
        aaa..
        """)]
    public void DotsAppearWhereABladeHasDestroyedAnArrow(string board)
    {
        _game.Play(board);
        _game.Driver.Run(0.5f);
        Assert.Contains(_game.Dots.Dots, static dot => !dot.Active);
        _game.Tap("A");
        _game.Driver.Run(3);
        Assert.Empty(_game.Board.AllViews);
        Assert.All(_game.Dots.Dots, static dot => Assert.True(dot.Active));
    }
}
