using Driver;
using Engine.Tasks;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;

namespace KeshTests.Infrastructure;

public sealed class GameSequenceTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void SequenceElementsRunInOrderAndWaitOnlyForLastingOnes()
    {
        var waits = new Completion();
        var sequence = Sequence([Quick("first"), Slow("second", waits.Task), Quick("third")]);
        sequence.AddToContext("key", 1);
        Assert.Throws<ArgumentException>(() => sequence.AddToContext("key", 2));

        sequence.Start();
        _game.Step();
        Assert.Equal(["first", "second"], _calls);

        waits.SetResult();
        _game.Step();
        Assert.Equal(["first", "second", "third", "finished"], _calls);
        Assert.Empty(sequence.Context);
        Assert.Empty(sequence.Elements);
    }

    [Fact]
    public void AnElementThatFinishesTwiceCountsOnce()
    {
        Sequence([new Hasty(), Slow("second", new Completion().Task), Quick("third")]).Start();
        Assert.Equal(["second"], _calls);
    }

    [Fact]
    public void TheSequenceContinuesAfterAFailedElement()
    {
        var error = new InvalidDataException("as it happens");
        Sequence([Quick("first", error), Slow("second", Task.FromException(error)), Slow("third", Task.FromCanceled(new(canceled: true))), Quick("fourth")]).Start();
        Assert.Equal(["first", "second", "third", "fourth", "finished"], _calls);
    }

    [Fact]
    public void TheSequenceEndsAtAFailedEssentialElement()
    {
        var sequence = Sequence([new Vital(), Quick("second")]);
        sequence.Broken += () => _calls.Add("broken");
        sequence.Start();
        Assert.Equal(["broken"], _calls);
    }

    [Fact]
    public void PlayStartsAfterTheLastElementWithTheCreatedController()
    {
        var controller = new Controller();
        var sequence = Sequence([Quick("first")]);
        sequence.GameplayReady += ready => _calls.Add(ready == controller ? "ready" : "another");
        sequence.AddToContext(GameSequenceTags.GameplayController, controller);
        sequence.Start();
        Assert.Equal(["first", "ready", "finished"], _calls);
    }

    Instant Quick(string name, Exception? error = null) => new(() =>
    {
        _calls.Add(name);
        if (error != null)
            throw error;
    });

    Lasting Slow(string name, Task task) => new(() =>
    {
        _calls.Add(name);
        return task;
    });

    RecordedSequence Sequence(params IEnumerable<ILevelSequenceElement> elements) => new(elements, _calls);

    sealed class RecordedSequence : InitGameSequence
    {
        readonly List<string> _calls;

        public RecordedSequence(IEnumerable<ILevelSequenceElement> elements, List<string> calls)
        {
            _calls = calls;
            Elements.AddRange(elements);
        }

        protected override void Finish()
        {
            base.Finish();
            _calls.Add("finished");
        }
    }

    sealed class Instant(Action run) : InstantElement
    {
        protected override void Run(Dictionary<string, object?> context) => run();
    }

    sealed class Lasting(Func<Task> run) : LastingElement
    {
        protected override Task Run(Dictionary<string, object?> context) => run();
    }

    sealed class Vital : LastingElement, IVitalElement
    {
        protected override Task Run(Dictionary<string, object?> context) => throw new InvalidDataException("as it happens");
    }

    sealed class Hasty : ILevelSequenceElement
    {
        public event Action? Finished;

        public void Start(Dictionary<string, object?> context)
        {
            Finished?.Invoke();
            Finished?.Invoke();
        }
    }

    sealed class Controller : IGameplayController
    {
        public event Action? Win { add { } remove { } }
        public event Action? Revive { add { } remove { } }
        public event Action? DebugRestart { add { } remove { } }
        public event Action<LoseReason>? Lose { add { } remove { } }
        public event Action? Leave { add { } remove { } }

        public void Start() { }
        public void OnDebugMenuClose(bool needRestart) { }
    }
}
