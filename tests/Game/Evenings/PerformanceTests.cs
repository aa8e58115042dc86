using DataStorage;
using Engine;
using Engine.Drawing;
using Engine.Windowing;
using SkiaSharp;

namespace GameTests.Evenings;

public sealed class PerformanceTests : IDisposable
{
    readonly PlayedGame _game = new();
    readonly SKBitmap _picture = new(Display.Width, Display.Height);

    public void Dispose()
    {
        _picture.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void APausedLevelIsNotRedrawn()
    {
        // High enough for boosters, which pulse as a reminder until the game is paused.
        Data.Meta.CurrentLevel.Value = 30;
        _game.SetLevels(extraMoves: 10, "aAbB");
        _game.Play();
        Assert.NotEqual(0, CountPictures(seconds: 15));

        _game.Driver.Press(Key.Escape);
        // The pause screen appears.
        CountPictures(seconds: 3);
        Assert.Equal(0, CountPictures(seconds: 15));
    }

    [Fact]
    public void AnArrowOutsideOfTheWindowIsNotDrawn()
    {
        _game.SetLevels(extraMoves: 10, "aAbB");
        _game.Play();
        PlayedGame.Tap("B");
        Assert.NotEqual(0, CountPictures(seconds: 2.5f));
        Assert.Equal(0, CountPictures(seconds: 4));
    }

    [Fact]
    public void SomeDecorationIsSwitchedOffOnSlowMachines()
    {
        _game.Play();
        // Without the focus, the window may be covered, and then some systems slow it down.
        _game.Driver.App.SetFocused(false);
        RunSlowly();
        Assert.Equal(Quality.Full, Quality.Level);
        _game.Driver.App.SetFocused(true);
        // The quality is lowered after five seconds below 30 frames a second, and again after five more.
        RunSlowly();
        // One level below full quality, half of the particles are left out.
        var sparks = _game.Driver.App.World.Add(new Particles { Burst = 10 });
        _game.Driver.Step();
        Assert.Equal((Quality.Full - 1, 5), (Quality.Level, sparks.Count));

        void RunSlowly()
        {
            for (var frame = 0; frame < 130; frame++)
                _game.Driver.Step(0.05f);
        }
    }

    /// <summary>Runs the game, and returns how often it was drawn again.</summary>
    int CountPictures(float seconds)
    {
        using var canvas = new SKCanvas(_picture);
        var pictures = 0;
        for (var secondsLeft = seconds; secondsLeft > 0; secondsLeft -= Driver.GameDriver.FrameSeconds)
        {
            _game.Driver.Step();
            pictures += _game.Driver.App.Draw(canvas) ? 1 : 0;
        }
        return pictures;
    }
}
