using System.Numerics;
using Common;
using Driver;
using Engine;
using Engine.Clips;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace GameTests;

public sealed class ViewEffectTests : IDisposable
{
    readonly GameDriver _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0.25f, 240)]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    [InlineData(-1, 330)]
    public void ACircularGaugeHidesTheRemainingShare(float share, float hiddenDegrees)
    {
        // The sprite itself hides these degrees, so the gauge hides only the rest.
        var sprite = new SpriteRenderer { CutAfterTop = 30 };
        sprite.Object.Add(new SpriteAtlasRadialComponent()).SetPercent(share);
        Assert.Equal(hiddenDegrees, sprite.CutBeforeTop);
    }

    [Fact]
    public void AFlameFlickersAroundItsInitialPositionEvenAfterAPause()
    {
        var tongue = new SceneObject("tongue").Transform;
        tongue.LocalPosition = new(10, 0, 0);
        var fire = new FireAnimation(new FireAnimation.Entry(
            tongue, PositionOffsetMin: new(1, 0), PositionOffsetMax: new(2, 0), ScaleOffset: Vector3.Zero, RotationOffset: 0, Time: 0.1f));
        fire.Object.Add(tongue.Object);
        _game.App.World.Add(fire);
        for (var i = 0; i < 5; i++)
        {
            _game.Run(1);
            var before = tongue.LocalPosition.X;
            _game.Run(1);
            Assert.NotEqual(before, tongue.LocalPosition.X);
            Assert.InRange(tongue.LocalPosition.X, 11, 12);
            fire.Enabled = false;
            fire.Enabled = true;
        }
    }

    [Fact]
    public async Task AClipGetsItsOwnSpeedBackWhenItEndsOrIsInterrupted()
    {
        var (once, forever) = (new Clip("Once", 1) { Speed = 3 }, new Clip("Forever", 1) { Loops = true, Speed = 3 });
        var player = _game.App.World.Add(new ClipPlayer { Clips = [once, forever] });
        using var cancellation = new CancellationTokenSource();

        var first = player.PlayAsync("Once", 2);
        Assert.Equal(2, once.Speed);
        _game.Run(0.6f);
        await first;
        var second = player.PlayAsync("Forever", 2, cancellation.Token);
        _game.Run(5);
        Assert.False(second.IsCompleted);
        cancellation.Cancel();
        _game.Step();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => second);
        Assert.Equal((3, 3), (once.Speed, forever.Speed));
        Assert.True(player.PlayAsync("Unknown").IsCompletedSuccessfully);
    }

    [Fact]
    public void AClipCanStartAtAnyPosition()
    {
        var clip = new Clip("Sway", 10) { Loops = true, Speed = 2 };
        var player = new ClipPlayer { Clips = [clip] };
        player.Object.Add(new EngineAnimationLoopExtended(player) { SpeedMultiplier = 0.5f, RandomStartPointMin = 0.4f, RandomStartPointMax = 0.6f });
        _game.App.World.Add(player);
        Assert.InRange(clip.Share, 0.4f, 0.6f);
        var start = clip.Time;
        _game.Run(1);
        Assert.InRange(clip.Time - start, 0.9f, 1.1f);
    }

    [Fact]
    public void AVideoStartsWhenLoadedAndStopsAtItsLastFrame()
    {
        var film = new PictureSequence(picturesPerSecond: 2, new Plain(SKColors.Red), new Plain(SKColors.Lime), new Plain(SKColors.Blue)) { Place = Place.Fill() };
        film.Object.Add(new VideoPlayerPreloader(film));
        _game.App.World.Add(new Canvas { Children = [film] });
        var seen = new List<SKColor>();
        foreach (var seconds in new[] { 0, 0.1f, 0.5f, 5 })
        {
            _game.Run(seconds);
            using var picture = _game.Shot();
            seen.Add(picture.At(270, 480));
        }
        Assert.Equal([SKColors.Black, SKColors.Red, SKColors.Lime, SKColors.Blue], seen);
    }

    sealed class Plain(SKColor color) : Picture
    {
        public override Vector2 Size => Vector2.One;

        public override void Draw(SKCanvas canvas, SKRect to, Color tint)
        {
            using var paint = new SKPaint { Color = color };
            canvas.DrawRect(to, paint);
        }
    }
}
