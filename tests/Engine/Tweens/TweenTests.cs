using System.Numerics;
using Driver;
using Engine;
using Engine.Tasks;
using Engine.Tweens;

namespace EngineTests.Tweens;

public sealed class TweenTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];
    float _value;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Ease.Linear, 0.25f, 0.25f)]
    [InlineData(Ease.InSine, 1 / 3f, 0.1339746f)]
    [InlineData(Ease.OutSine, 1 / 3f, 0.5f)]
    [InlineData(Ease.InOutSine, 0.25f, 0.1464466f)]
    [InlineData(Ease.InQuad, 0.25f, 0.0625f)]
    [InlineData(Ease.OutQuad, 0.25f, 0.4375f)]
    [InlineData(Ease.InOutQuad, 0.75f, 0.875f)]
    [InlineData(Ease.InCubic, 0.5f, 0.125f)]
    [InlineData(Ease.OutCubic, 0.5f, 0.875f)]
    [InlineData(Ease.InOutCubic, 0.25f, 0.0625f)]
    [InlineData(Ease.InBack, 0.5f, -0.0876975f)]
    [InlineData(Ease.OutBack, 0.5f, 1.0876975f)]
    [InlineData(Ease.InOutBack, 0.25f, -0.0996818f)]
    [InlineData(Ease.InBounce, 1 - 1 / 2.75f, 0)]
    [InlineData(Ease.OutBounce, 1.5f / 2.75f, 0.75f)]
    [InlineData(Ease.OutBounce, 2.25f / 2.75f, 0.9375f)]
    [InlineData(Ease.InOutBounce, 0.5f, 0.5f)]
    public void EasesChangeTheValuesOverTime(Ease ease, float time, float share)
    {
        Easing easing = ease;
        Assert.Equal(share, easing.At(time), 1e-5f);
        Assert.Equal((0, 1), (easing.At(0), easing.At(1)));
    }

    [Theory]
    [InlineData(1, LoopKind.Restart, 0.25f, 2.5f)]
    [InlineData(1, LoopKind.Restart, 1.5f, 10)]
    [InlineData(3, LoopKind.Restart, 1.25f, 2.5f)]
    [InlineData(3, LoopKind.Restart, 9, 10)]
    [InlineData(2, LoopKind.BackAndForth, 1.25f, 7.5f)]
    [InlineData(2, LoopKind.BackAndForth, 9, 0)]
    [InlineData(3, LoopKind.BackAndForth, 9, 10)]
    [InlineData(int.MaxValue, LoopKind.BackAndForth, 101.5f, 5)]
    public void LoopsRepeatTheMovement(int loops, LoopKind kind, float seconds, float expected)
    {
        var tween = ToTen().Loops(loops, kind);
        for (var quarter = 0.25f; quarter <= seconds; quarter += 0.25f)
            _game.Step(0.25f);
        Assert.Equal(expected, _value, 1e-4f);
        Assert.Equal(seconds >= loops, tween.IsOver);
    }

    [Fact]
    public void TheStartValueIsReadAfterTheDelay()
    {
        ToTen().Delay(0.5f);
        _game.Step(0.25f);
        _value = 8;
        _game.Step(0.25f);
        Assert.Equal(8, _value);
        _game.Step(0.5f);
        Assert.Equal(9, _value);
    }

    [Fact]
    public void WhileTwoTweensRunTheNewerOneSetsTheValue()
    {
        ToTen();
        Tween.Float(() => _value, value => _value = value, -5, 0.5f);
        _game.Step(0.5f);
        Assert.Equal(-5, _value);
    }

    [Theory]
    [InlineData(LinkKind.EndWhenDestroyed, "disable", 10, "complete", "ended")]
    [InlineData(LinkKind.EndWhenDestroyed, "destroy", 5, "ended")]
    [InlineData(LinkKind.EndWhenDisabled, "disable", 5, "ended")]
    [InlineData(LinkKind.EndWhenDisabled, "disable and enable", 5, "ended")]
    [InlineData(LinkKind.EndWhenDisabled, "disable parent and enable", 5, "ended")]
    [InlineData(LinkKind.PauseWhileDisabled, "disable", 5)]
    [InlineData(LinkKind.PauseWhileDisabled, "disable and enable", 10, "complete", "ended")]
    [InlineData(LinkKind.PauseWhileDisabled, "destroy", 5, "ended")]
    public void ATweenFollowsTheObjectThatItIsLinkedTo(LinkKind kind, string fate, float expected, params string[] calls)
    {
        var parent = _game.App.World.Add(new SceneObject());
        var scene = parent.Add(new SceneObject());
        var tween = Recorded(ToTen()).LinkTo(parent).LinkTo(scene, kind);
        _game.Step(0.5f);
        var switched = fate.Contains("parent") ? parent : scene;
        if (fate == "destroy")
            scene.Destroy();
        else
            switched.Active = false;
        if (fate.EndsWith("enable"))
            switched.Active = true;
        _game.Step(0.5f);
        Assert.Equal(expected, _value);
        Assert.Equal(calls, _calls);
        Assert.Equal(calls.Contains("ended"), tween.IsOver);
    }

    [Fact]
    public void EndingKeepsTheCurrentValueAndCompletingSetsTheLast()
    {
        var other = _game.App.World.Add(new SceneObject()).Transform;
        Recorded(ToTen().Target("a"));
        other.TweenScale(3, 1);
        _game.Step(0.5f);
        Tween.EndAll("a");
        Assert.Equal((5, "ended"), (_value, string.Join(' ', _calls)));
        _game.Step(0.5f);
        Assert.Equal((5, 3), (_value, other.LocalScale.X));

        _calls.Clear();
        Recorded(ToTen().Delay(3)).Target("b");
        Recorded(ToTen()).Target("b").Forever();
        Tween.CompleteAll("b");
        Assert.Equal((10, "complete ended complete ended"), (_value, string.Join(' ', _calls)));
    }

    [Fact]
    public void CallbacksRunAtTheirTimes()
    {
        Recorded(ToTen()).Delay(0.25f).Loops(2, LoopKind.BackAndForth)
            .OnStart(() => _calls.Add("start")).OnLoop(() => _calls.Add($"loop at {_value}"));
        _game.Step(0.125f);
        Assert.Empty(_calls);
        _game.Step(1.5f);
        Assert.Equal(["start", "loop at 10"], _calls);
        _game.Step(3);
        Assert.Equal(["start", "loop at 10", "loop at 0", "complete", "ended"], _calls);
    }

    [Fact]
    public void AnAwaitedTweenContinuesInTheTaskStep()
    {
        var first = ToTen();
        var second = ToTen();
        WaitFor(first, "first").Forget();
        WaitFor(second, "second").Forget();
        second.End();
        Assert.Empty(_calls);
        _game.Step(0.5f);
        Assert.Equal(["second"], _calls);
        _game.Step(0.5f);
        Assert.Equal(["second", "first"], _calls);
        WaitFor(first, "over already").Forget();
        Assert.Equal("over already", _calls[^1]);

        async Task WaitFor(Tween tween, string name)
        {
            await tween;
            _calls.Add(name);
        }
    }

    [Fact]
    public void ACancelledTokenEndsTheTweenAndTheWait()
    {
        var source = new CancellationTokenSource();
        var tween = ToTen();
        var waiting = tween.Done(source.Token);
        _game.Step(0.5f);
        source.Cancel();
        Assert.Equal((true, false), (tween.IsOver, waiting.IsCompleted));
        _game.Step(0.5f);
        Assert.Equal((true, 5), (waiting.IsCompletedSuccessfully, _value));

        tween = ToTen();
        waiting = tween.Done(source.Token);
        Assert.Equal((true, true), (tween.IsOver, waiting.IsCanceled));
    }

    [Fact]
    public void OnlyTweensInRealTimeRunWhileTheGameIsPaused()
    {
        var real = 0f;
        ToTen();
        Tween.Float(0, 10, 1, value => real = value).Real().Ease(Ease.Linear);
        Time.Scale = 0;
        _game.Step(0.5f);
        Assert.Equal((0, 5), (_value, real));
        Time.Scale = 2;
        _game.Step(0.25f);
        Assert.Equal((5, 7.5f), (_value, real));
    }

    [Fact]
    public void ATweenCanPauseWhileTheWindowHasNoFocus()
    {
        ToTen().WhileFocused();
        _game.Step(0.5f);
        _game.App.SetFocused(false);
        _game.Step(0.25f);
        Assert.Equal(5, _value);
        _game.App.SetFocused(true);
        _game.Step(0.25f);
        Assert.Equal(7.5f, _value);
    }

    [Fact]
    public void WholeNumbersAreReportedOnlyWhenTheyChange()
    {
        var seen = new List<int>();
        Tween.Int(3, 6, 1, seen.Add).Ease(Ease.Linear);
        _game.Run(1.1f);
        Assert.Equal([3, 4, 5, 6], seen);
    }

    [Fact]
    public void AnExceptionEndsOnlyItsOwnTween()
    {
        var (ended, isGivenUp) = (false, false);
        Tween.Float(0, 1, 1, _ => throw new InvalidOperationException("broken")).OnEnded(() => isGivenUp = true);
        Tween.Float(0, 1, 1, _ => { }).OnComplete(() => throw new InvalidOperationException("broken")).OnEnded(() => ended = true);
        ToTen();
        _game.Step(1);
        _game.Step(1);
        Assert.Equal((10, 0, true, true), (_value, _game.App.Tweens.Count, ended, isGivenUp));
    }

    [Fact]
    public void ShakesAndPunchesReturnToTheStart()
    {
        var transform = _game.App.World.Add(new SceneObject()).Transform;
        transform.LocalPosition = new(1, 2, 3);
        transform.ShakePosition(0.5f, new(0.2f, 0, 0.2f));
        transform.ShakeRotation(0.5f, new(0, 0, 10));
        transform.PunchScale(new(0.3f), 0.5f, vibrato: 1);
        var (furthest, widest, largest) = (0f, 0f, 0f);
        for (var i = 0; i < 50; i++)
        {
            _game.Step(0.01f);
            var away = transform.LocalPosition - new Vector3(1, 2, 3);
            Assert.Equal(0, away.Y);
            furthest = Math.Max(furthest, away.Length());
            widest = Math.Max(widest, (float)Math.Abs(Math.IEEERemainder(transform.LocalEuler.Z, 360)));
            largest = Math.Max(largest, transform.LocalScale.X);
        }
        Assert.InRange(furthest, 0.15f, 0.2001f);
        Assert.InRange(widest, 9, 10.001f);
        Assert.InRange(largest, 1.29f, 1.3001f);
        Assert.Equal((new(1, 2, 3), Quaternion.Identity, Vector3.One), (transform.LocalPosition, transform.LocalRotation, transform.LocalScale));
    }

    Tween ToTen() => Tween.Float(() => _value, value => _value = value, 10, 1).Ease(Ease.Linear);

    Tween Recorded(Tween tween) => tween.OnComplete(() => _calls.Add("complete")).OnEnded(() => _calls.Add("ended"));
}
