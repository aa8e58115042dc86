using Driver;
using Engine;
using Engine.Tweens;

namespace EngineTests.Tweens;

public sealed class TweenSequenceTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];
    readonly Transform _first, _second;

    public TweenSequenceTests()
    {
        _first = _game.App.World.Add(new SceneObject("first")).Transform;
        _second = _game.App.World.Add(new SceneObject("second")).Transform;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void StepsRunInTurnOrInParallel()
    {
        Build(_first, _second);
        foreach (var (first, second) in new[] { (1.5f, 1f), (2, 2), (2, 3), (2, 3), (1.5f, 3), (1, 3) })
        {
            _game.Step(0.5f);
            Assert.Equal((first, second), (_first.LocalScale.X, _second.LocalScale.X));
        }
        Assert.Equal(["called", "complete"], _calls);
        Assert.Equal(0, _game.App.Tweens.Count);
    }

    [Fact]
    public void OneLongFrameRunsEveryStep()
    {
        Build(_first, _second);
        _game.Step(10);
        Assert.Equal((1, 3), (_first.LocalScale.X, _second.LocalScale.X));
        Assert.Equal(["called", "complete"], _calls);
    }

    [Fact]
    public void EachLoopStartsWithTheInitialValues()
    {
        var steps = new TweenSequence()
            .Append(new TweenSequence().Append(Linear(_first, 2)).Append(Linear(_first, 5)))
            .Call(() => _calls.Add($"{_first.LocalScale.X}"));
        steps.Forever();
        _game.Step(1.5f);
        Assert.Equal(3.5f, _first.LocalScale.X);
        _game.Step(1);
        Assert.Equal(1.5f, _first.LocalScale.X);
        _game.Step(2);
        Assert.Equal(["5", "5"], _calls);
        steps.Complete();
        Assert.Equal((5, true), (_first.LocalScale.X, steps.IsOver));
    }

    [Fact]
    public void AnEaseOnTheSequenceAppliesToItsWholeTime()
    {
        new TweenSequence().Append(Linear(_first, 2)).Append(Linear(_first, 3)).Ease(Ease.OutBack);
        _game.Step(0.5f);
        Assert.Equal(1 + 2 * ((Easing)Ease.OutBack).At(0.25f), _first.LocalScale.X, 1e-5f);
        // The ease overshoots the end and comes back. Meanwhile, the sequence stays at its end.
        _game.Step(1);
        Assert.Equal(3, _first.LocalScale.X);
    }

    [Fact]
    public void EndingTheTweensOfOneTargetKeepsTheOtherSteps()
    {
        Build(_first, _second);
        _game.Step(0.5f);
        Tween.EndAll(_first);
        _game.Step(10);
        Assert.Equal((1.5f, 3), (_first.LocalScale.X, _second.LocalScale.X));
        Assert.Equal(["called", "complete"], _calls);
    }

    [Fact]
    public void EndingASequenceEndsTheWaitForItsSteps()
    {
        var step = Linear(_first, 9);
        var waiting = step.Done();
        new TweenSequence().Append(step).End();
        _game.Step();
        Assert.True(waiting.IsCompletedSuccessfully);
    }

    /// <summary>
    /// Scales the first transform to 2, and the second to 3 from half of that time on. After a pause, scales the first back to 1.
    /// </summary>
    Tween Build(Transform first, Transform second) => new TweenSequence()
        .Append(Linear(first, 2))
        .Insert(0.5, Linear(second, 3))
        .Call(() => _calls.Add("called"))
        .Pause(0.5f)
        .Append(Linear(first, 1))
        .OnComplete(() => _calls.Add("complete"));

    static Tween Linear(Transform transform, float scale) => transform.TweenScale(scale, 1).Ease(Ease.Linear);
}
