using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using SkiaSharp;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class UILineRendererTests : IDisposable
{
    // One pixel is one canvas unit.
    readonly GameDriver _game = new(1080, 1920);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, "0 0, 9.5 0, 9.69 0.04, 9.85 0.15, 9.96 0.31, 10 0.5, 10 10", "a corner becomes an arc")]
    [InlineData(3, "3 0, 9.5 0, 9.69 0.04, 9.85 0.15, 9.96 0.31, 10 0.5, 10 13", "forward")]
    [InlineData(-3, "-3 0, 9.5 0, 9.69 0.04, 9.85 0.15, 9.96 0.31, 10 0.5, 10 7", "backward")]
    [InlineData(9.495f, "9.495 0, 9.69 0.04, 9.85 0.15, 9.96 0.31, 10 0.5, 10 19.5", "a point that nearly touches the tail is merged with it")]
    // Each corner is shorter than its two legs, so the line is 19.79 long.
    [InlineData(50, "10 40.21, 10 60", "beyond its old end")]
    public void ALineMovesAlongItsPath(float distance, string expected, string why)
    {
        var course = new LineCourse();
        course.Build([new(0, 0), new(10, 0), new(10, 10)], cornerRadius: 0.5f, cornerSegments: 4, distance, mergeThreshold: 0.01f);
        var points = expected.Split(", ").Select(point => point.Split(' ')).Select(xy => new Vector2(float.Parse(xy[0]), float.Parse(xy[1]))).ToArray();
        Assert.True(points.Length == course.Points.Count, why);
        Assert.All(points.Zip(course.Points), pair => Assert.Equal(0, Vector2.Distance(pair.First, pair.Second), 0.02f));
    }

    [Fact]
    public void ShortSegmentsHaveTighterBends()
    {
        var course = new LineCourse();
        // A bend takes up at most half of each segment.
        Build([new(0, 0), new(0.6f, 0), new(0.6f, 0.6f)], cornerSegments: 1);
        Assert.Equal(0.3f, course.Points[1].X, 0.001f);
        // There is no bend in a straight line.
        Build([new(0, 0), new(5, 0), new(9, 0)], cornerSegments: 8);
        Assert.Equal(3, course.Points.Count);

        void Build(Vector2[] points, int cornerSegments) => course.Build(points, cornerRadius: 0.5f, cornerSegments, distance: 0, mergeThreshold: 0.01f);
    }

    [Fact]
    public void ALineHasRoundEndsAndAnImageAtItsHead()
    {
        var head = new Image { Place = Place.Centre(20, 20), Color = new(1, 0, 0) };
        var line = _game.Show(new UILineRenderer { Place = Place.At(100, 100, 200, 200), Thickness = 40, Points = [new(0, 0), new(200, 0)], HeadImage = head });
        line.Add(head);
        _game.Step();
        using (var shot = _game.Shot())
        {
            shot.Save("line");
            // The points count from the element's lower left corner, which is at (100, 300) in the picture. The line extends by
            // half of its thickness around them.
            Assert.Equal(new SKRectI(80, 280, 320, 320), shot.Ink());
            // Its ends are round, so it leaves out the corners.
            Assert.Equal(SKColors.Black, shot.At(82, 282));
        }
        // The same end of the line, with y up: 1920 - 300.
        Assert.Equal(new(300, 1620), GameDriver.MiddleOf(head));
        // The X axis of the image points back along the line.
        Assert.Equal(180, head.Transform.Euler.Z, 0.01f);

        line.Distance = 50;
        line.RoundTailCap = false;
        _game.Step();
        using (var shot = _game.Shot())
            Assert.Equal(new SKRectI(150, 280, 370, 320), shot.Ink());
        // An unchanged line must not be redrawn.
        _game.Step();
        Assert.False(Redrawing.IsDue);

        line.Points = [];
        _game.Step();
        Assert.False(head.Active);
    }
}
