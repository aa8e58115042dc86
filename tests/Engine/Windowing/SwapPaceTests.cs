using Engine.Windowing;

namespace EngineTests.Windowing;

public class SwapPaceTests
{
    /// <summary>Shows pictures for some seconds at each of the display's real rates, and checks how many there are a second.</summary>
    /// <param name="reported">The refreshes a second that the display reports at the start, and never corrects.</param>
    [Theory]
    [InlineData(60, new[] { 60.0 }, new[] { 60.0 })]
    [InlineData(90, new[] { 90.0 }, new[] { 90.0 })]
    [InlineData(144, new[] { 144.0, 60, 144 }, new[] { 72.0, 60, 72 })]
    [InlineData(119.88, new[] { 119.88, 59.94, 119.88 }, new[] { 59.94, 59.94, 59.94 })]
    [InlineData(240, new[] { 240.0, 120, 60, 240 }, new[] { 60.0, 60, 60, 60 })]
    public void ThereAreAboutSixtyPicturesASecondAtAnyRate(double reported, double[] real, double[] picturesPerSecond)
    {
        var pace = new SwapPace((float)reported);
        Assert.Equal(picturesPerSecond, real.Select(rate =>
        {
            // Lets the pace adapt to the rate before measuring.
            Show(pace, rate, pictures: 200);
            return Math.Round(100 / Show(pace, rate, pictures: 100), 2);
        }));
    }

    [Fact]
    public void PicturesWithPausesBetweenThemLeaveThePace()
    {
        var pace = new SwapPace(144);
        Assert.DoesNotContain(true, Enumerable.Repeat(1.0, 100).Select(pace.Adapt));
    }

    /// <summary>Shows pictures on a simulated display, and returns the seconds that they take.</summary>
    static double Show(SwapPace pace, double refreshesPerSecond, int pictures)
    {
        const double DrawingSeconds = 0.003;
        var (now, previousShownAt, shownAt) = (0.0, 0.0, 0.0);    // shownAt is a number of refreshes
        for (var i = 0; i < pictures; i++)
        {
            var began = now;
            shownAt = Math.Max(shownAt + pace.RefreshesPerPicture, Math.Ceiling((began + DrawingSeconds) * refreshesPerSecond));
            now = shownAt / refreshesPerSecond;
            pace.Adapt(now - previousShownAt);
            previousShownAt = now;
            now = Math.Max(now, began + pace.FrameMilliseconds / 1000.0);
        }
        return now;
    }
}
