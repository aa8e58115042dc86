using Driver;
using Engine;
using Kesh.Services.DebugTools;
using Services;

namespace GameTests.Services;

public class DebugServiceTests
{
    [Fact]
    public void PlayersHaveNoDebugService()
    {
        using var game = new GameDriver().WithServices();
        Assert.Null(ServiceLocator.Debug);
        Assert.Null(App.Current.World.Find<DebugMenuButtonUi>());
        Assert.False(game.App.Store.Has("DebugData.MenuButtonX"));
    }

    /// <param name="sideways">
    /// The sideways acceleration in each frame, in units of gravity. There are ten frames a second, so half a second is over with the
    /// sixth one.
    /// </param>
    [Theory]
    [InlineData(false, true, new[] { 1.5f, 2.5f, -2.5f, 0, 0, 0, 0 })]
    [InlineData(false, false, new[] { 1.5f, 2.5f, 0.5f, 0, 0, 0, 0 })]      // a jolt to one side
    [InlineData(false, false, new[] { 1.2f, 1.2f, -1.2f, 0, 0, 0, 0 })]     // too weak for a phone
    [InlineData(true, true, new[] { 1.2f, 1.2f, -1.2f, 0, 0, 0, 0 })]       // but not for a tablet, which is heavier
    [InlineData(false, false, new[] { 1.5f, 2.5f, 0, 0, 0, 0, 0, -2.5f })]  // too slow
    public void AShakeMovesStronglyToBothSidesWithinHalfASecond(bool isTablet, bool isShake, float[] sideways)
    {
        var shakes = new ShakeDetector(isTablet);
        Assert.Equal(isShake, sideways.Aggregate(false, (seen, acceleration) => seen | shakes.Notice(acceleration, 0.1f)));
    }
}
