using DataStorage;
using Engine.Drawing;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;

namespace GameTests;

/// <summary>
/// Tests blocks and blades on drawn boards. Each arrow leads from its small letter to its capital: "aaA" points to the right. A
/// digit is a block that disappears after this many arrows, and "*" is a blade.
/// </summary>
public sealed class FeatureRuleTests : IDisposable
{
    readonly BoardGame _game = new();

    /// <summary>The number on the board's only block; null after the block has disappeared.</summary>
    int? BlockNumber => _game.Features.EnumerateViews().OfType<BlockFeatureView>().SingleOrDefault()?.Value;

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
            // A bumps against the block twice. The other arrows leave.
            var numbers = "AABCD".Select(arrow =>
            {
                _game.Tap($"{arrow}");
                _game.Driver.Run(10);
                return BlockNumber?.ToString() ?? "gone";
            });
            Assert.Equal(expected, string.Join(", ", numbers));
        }
        _game.Tap("A");
        _game.Driver.Run(1);
        Assert.True(_game.Board.IsLevelCompleted);
    }

    [Theory]
    [InlineData("LineRenderer")]
    [InlineData("Sprite")]
    public void AnArrowThatIsHammeredInFrontOfABlockCountsForIt(string view)
    {
        Data.Configs.Start.InitWithRemote($$"""{"ArrowViewData": {"ArrowViewType": "{{view}}"} }""");
        _game.Play("aA3");
        var arrow = _game.Board.Revedo[0];
        arrow.SetDestroyReason(DestroyReason.Hammer);
        arrow.OnClick();
        _game.Driver.Run(1);
        Assert.Equal(2, BlockNumber);
    }

    [Fact]
    public void ABladeGlowsEvenIfItCutsAShortArrow()
    {
        _game.Play("aA*");
        _game.Driver.Step();
        // The glow is drawn over the steel.
        var glow = _game.Driver.App.World.Find<BladeFeatureView>()!.Object.FindAll<SpriteRenderer>()[^1];
        Assert.Equal(0, glow.Color.A);
        _game.Tap("A");
        Assert.True(_game.Driver.RunUntil(() => glow.Color.A > 0.95f, atMostSeconds: 1));
        _game.Driver.Run(1);
        Assert.Equal(0, glow.Color.A);
    }

    [Theory]
    [InlineData(9, "12345678")]
    [InlineData(5, "2468")]
    [InlineData(2, "8")]
    public void ABlockSoundsHigherWithEachArrowUntilItBreaks(int takes, string expected)
    {
        var arrows = Enumerable.Range(0, takes).Select(static i => (char)('A' + i)).ToArray();
        _game.Play(string.Join('\n', [$"{takes}..", .. arrows.Select(static arrow => $".{char.ToLowerInvariant(arrow)}{arrow}")]));
        var played = "";
        foreach (var arrow in arrows)
        {
            _game.Tap($"{arrow}");
            _game.Driver.Run(0.1f);
            played += string.Concat(_game.VariantsPlaying("Block"));
            _game.Driver.Run(1);
        }
        Assert.Equal(expected, played);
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
        Assert.Equal(2, BlockNumber);
    }

    [Fact]
    public void ABladeDestroysAnArrowCellByCell()
    {
        _game.Play("""
            aaaA.....*bB
            """);
        _game.Tap("A");
        var view = _game.Board.GetView(_game.Board.Revedo[0])!;
        // The blade destroys the head first. The arrow itself lasts until its last cell is destroyed.
        Assert.True(_game.Driver.RunUntil(() => !view.Head.Object.Active, atMostSeconds: 2));
        // The blade is in column 9, and arrows are cut off one cell before it.
        Assert.Equal(8, view.Head.Position.X, tolerance: 0.5f);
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
