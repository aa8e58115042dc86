using System.Numerics;
using Engine;
using Engine.Windowing;
using Gameplay.Level.Revedo;

namespace GameTests.Evenings;

/// <summary>Checks that clicks on arrows count if they are meant.</summary>
public sealed class PreciseClickTests : IDisposable
{
    const int MinClicks = 40;

    /// <summary>The seconds from one click to the next. The pointer is pressed for between a quarter and three quarters of them.</summary>
    const float ClickSeconds = 0.2f;

    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(60, false)]
    [InlineData(30, false)]
    [InlineData(10, false)]
    [InlineData(60, true)]
    [InlineData(30, true)]
    [InlineData(10, true)]
    public void EachOfFiveClicksASecondSendsItsArrowOff(int framesPerSecond, bool byTouch)
    {
        // Some arrows of the board can be below the interface.
        _game.Driver.AtLevel(ShippedLevels.First(static level => level.Revedo!.Count > 1.2 * MinClicks));
        _game.Play();
        _game.Driver.Run(1);
        var (random, now) = (new Random(Seed: 1), Time.RealNow);
        List<Arrow> meant = [], hit = [];
        foreach (var arrow in PlayedGame.Board.Revedo)
            arrow.OnInteraction += _ => hit.Add(arrow);
        while (PlayedGame.Board.Revedo.FirstOrDefault(IsFree) is { } arrow)
        {
            meant.Add(arrow);
            var point = SimulatedPlayer.PointOf(arrow);
            var pressSeconds = ClickSeconds * (0.25f + 0.5f * random.NextSingle());
            Act(isPress: true, point);
            Pass(pressSeconds);
            Act(isPress: false, point);
            Pass(ClickSeconds - pressSeconds);
        }
        _game.Driver.Run(1);
        Assert.InRange(meant.Count, MinClicks, int.MaxValue);
        Assert.Equal(meant.Select(static arrow => arrow.Start), hit.Select(static arrow => arrow.Start));

        void Pass(float seconds)
        {
            for (now += seconds; Time.RealNow + 1f / framesPerSecond <= now;)
                _game.Driver.Step(1f / framesPerSecond);
        }

        void Act(bool isPress, Vector2 point)
        {
            var input = _game.Driver.App.Input;
            // Each finger gets the same id, as the one before has left the screen.
            if (byTouch)
                input.Touch(new(0, isPress ? TouchPhase.Began : TouchPhase.Ended, point, default) { At = now });
            else
                input.Add(new(isPress ? InputKind.Press : InputKind.Release, point) { At = now });
        }

        bool IsFree(Arrow arrow) =>
            !arrow.Collected && !meant.Contains(arrow) && !ArrowPathBuilder.Build(arrow).Locked
            && !App.Current.Pointer.IsOverInterface(SimulatedPlayer.PointOf(arrow));
    }

    /// <summary>
    /// A trembling hand leaves the arrow and returns, as does a player who drags the board to look around and then drags it back.
    /// </summary>
    [Theory]
    [InlineData(0, 40, true)]
    [InlineData(0, 100, false)]
    [InlineData(0, 400, false)]     // over the panel above the board
    [InlineData(100, 0, false)]
    public void APressThatReturnsToItsArrowIsAClickUnlessItWentFar(float x, float y, bool isClick)
    {
        _game.SetLevels(extraMoves: 10, "aAbBcC");
        _game.Play();
        _game.Driver.Run(1);
        Display.Dpi = 96;
        var arrow = PlayedGame.Board.Revedo[^1];
        var point = SimulatedPlayer.PointOf(arrow);
        _game.Driver.Press(point);
        _game.Driver.Move(point + new Vector2(x, y));
        _game.Driver.Run(0.5f);
        _game.Driver.Move(point);
        _game.Driver.Release();
        Assert.Equal(isClick, arrow.Collected);
    }
}
