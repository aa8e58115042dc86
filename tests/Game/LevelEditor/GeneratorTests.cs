using Driver;
using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace GameTests;

public sealed class GeneratorTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly EditorBoard _board;

    public GeneratorTests()
    {
        _game.App.LoadScene(EditorScene.Key);
        _game.Run(0.2f);
        _board = _game.App.World.Find<EditorBoard>()!;
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(100)]
    [InlineData(11)]
    [InlineData(3)]
    public void RegionsFilledInTurnCanBeSolved(int maxLen)
    {
        Begin(20, 20);
        _board.Generator.maxLen = maxLen;
        for (var region = 0; region < 4; region++)
            _board.Paint(Square(region % 2 * 10, region / 2 * 10, 10), region);
        for (var region = 0; region < 4; region++)
            _board.Generator.Generate(region);

        var level = _board.Draft;
        Assert.True(new InvisibleBoard(level).CanBeEmptied());
        Assert.True(_board.Validate());
        // At least nine tenths of the cells are filled.
        Assert.InRange(level.Revedo!.Sum(static arrow => arrow.Indices!.Count), 360, 400);
        Assert.All(level.Revedo!, arrow =>
        {
            // The maximum doesn't include the head.
            Assert.InRange(arrow.Indices!.Count, 2, maxLen + 1);
            // An arrow has the colour of its region, and never leaves it.
            Assert.All(arrow.Indices!, index => Assert.Equal(arrow.colorIndex, index % 20 / 10 + index / 20 / 10 * 2));
        });
    }

    [Fact]
    public void AnEnclosedRegionIsFilledOnlyTogetherWithAllOthers()
    {
        Begin(9, 9);
        _board.Paint(Square(0, 0, 9), region: 0);
        _board.Paint(Square(3, 3, 3), region: 1);
        _board.Generator.Generate(region: 0);
        var arrowsAround = _board.CountArrows();
        _board.Generator.Generate(region: 1);
        Assert.Equal(arrowsAround, _board.CountArrows());

        _board.Generator.Clear();
        _board.Generator.Generate();
        Assert.Contains(_board.Draft.Revedo!, static arrow => arrow.colorIndex == 1);
        Assert.True(new InvisibleBoard(_board.Draft).CanBeEmptied());
    }

    [Fact]
    public void GeneratedArrowsAvoidExistingArrowsAndFeatures()
    {
        Begin(8, 8);
        _board.PutFeature(new(3, 3), LevelFeatureType.Pipe, new PipeFeatureData());
        _board.AddArrow([new(6, 6), new(5, 6)], region: 2);
        _board.Paint(Square(0, 0, 8).Where(cell => !_board.IsTaken(cell)), region: 0);
        _board.Generator.Generate();
        Assert.True(_board.CountArrows() > 1);
        Assert.Null(_board.FindArrow(new(3, 3)));
        // Throws if arrows overlap.
        LevelFile.Read("", _board.Text);
        Assert.True(new InvisibleBoard(_board.Draft).CanBeEmptied());
    }

    void Begin(int width, int height) => _board.Show(new() { XSize = width, YSize = height, Revedo = [] });

    static IEnumerable<Cell> Square(int x, int y, int side) => Enumerable.Range(0, side * side).Select(number => new Cell(x + number % side, y + number / side));
}
