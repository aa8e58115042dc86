using Driver;
using Engine;
using Engine.Drawing;
using static EngineTests.Drawing.BoardStage;

namespace EngineTests.Drawing;

public class EffectTests
{
    [Fact]
    public void TrailsAndParticlesFollowAMovingObject()
    {
        using var stage = new BoardStage();
        var trail = stage.Game.App.World.Add(new TrailRenderer { StartWidth = 0.5f, EndWidth = 0.3f, Seconds = 0.5f, Colors = Gradient.Of(Gold, Red) });
        var dust = stage.Lay(new Particles { Speed = 2, Fan = 0, Life = 0.5f, Shape = Shape.Circle(0.2f), StartColor = Blue }, new(-2, 0, 0));
        dust.Emit(1);
        dust.Transform.LocalPosition = new(2, 0, 0);
        dust.Emit(1);
        for (var x = -2.5f; x <= 2.5f; x += 0.25f)
        {
            trail.Transform.LocalPosition = new(x, 0, -1);
            stage.Game.Step(0.02f);
        }
        using var shot = stage.Game.Shot();
        shot.Save("trail");
        shot.Shows(Gold, 2.4f, -1);
        shot.Shows(Color.Lerp(Gold, Red, 0.4f), 0, -1);     // passed 0.2 of the trail's 0.5 seconds ago
        shot.Shows(Ground, -2, -1.22f);     // the trail has become narrower
        shot.Shows(Blue, -2, 0.84f);        // each has risen for 0.42 seconds
        shot.Shows(Blue, 2, 0.84f);

        trail.Clear();
        stage.Game.Run(0.2f);
        Assert.Equal(0, dust.Count);
        using var after = stage.Game.Shot();
        after.Shows(Ground, 0, -1);
        after.Shows(Ground, 2, 0.84f);
        stage.Game.Run(1);
        stage.Game.Shot().Dispose();        // draws the last changes
        stage.Game.Run(1);
        Assert.False(Redrawing.IsDue);      // all effects have ended
    }

    [Fact]
    public void ATrailFollowsABendBetweenTwoFrames()
    {
        using var stage = new BoardStage();
        var trail = stage.Game.App.World.Add(new TrailRenderer { StartWidth = 0.5f, EndWidth = 0.5f, Colors = Gradient.Of(Gold, Gold) });
        trail.Transform.LocalPosition = new(-2, 0, -2);
        stage.Game.Step();
        trail.AddPoint(new(-2, 0, 2), share: 0.5f);
        trail.Transform.LocalPosition = new(2, 0, 2);
        stage.Game.Step();
        using var shot = stage.Game.Shot();
        shot.Shows(Gold, -2, 0);
        shot.Shows(Ground, 0, 0);       // the shortest way
        shot.Shows(Gold, 0, 2);
    }

    [Fact]
    public void ParticlesAreEmittedWhilePlaying()
    {
        using var game = new GameDriver();
        var sparks = new Particles { Burst = 5, Rate = 10, Duration = 1, Life = 10, ColorOverLife = Gradient.Of(Red, Blue) };
        game.App.World.Add(sparks);
        game.Step();
        Assert.Equal(5, sparks.Count);
        game.Run(2);
        Assert.InRange(sparks.Count, 14, 15);       // the burst, and 10 in the one second of playing, except for rounding
        Assert.False(sparks.IsPlaying);
        sparks.Object.Active = false;
        sparks.Burst = 7;
        game.Step();
        sparks.Object.Active = true;
        game.Step();
        Assert.Equal(7, sparks.Count);
    }
}
