using Kesh.Infrastructure.Tools;

namespace KeshTests.Infrastructure;

public class SubjectTests
{
    readonly List<string> _calls = [];
    readonly Subject<int> _subject = new();

    [Fact]
    public void ALateSubscriberGetsTheLastValueFirst()
    {
        _subject.Subscribe(Observer("early"));
        _subject.OnNext(1);
        _subject.OnNext(2);
        var late = _subject.Subscribe(Observer("late"));
        _subject.OnNext(3);
        late.Dispose();
        late.Dispose();
        _subject.OnCompleted();
        Assert.Equal(["early 1", "early 2", "late 2", "early 3", "late 3", "early ends"], _calls);

        _subject.Subscribe(Observer("too late"));
        Assert.Equal(6, _calls.Count);
    }

    [Fact]
    public void AnObserverSubscribedTwiceMustUnsubscribeTwice()
    {
        var twice = Observer("twice");
        var first = _subject.Subscribe(twice);
        _subject.Subscribe(twice);
        first.Dispose();
        first.Dispose();
        _subject.OnError(new InvalidOperationException("lost"));
        Assert.Equal(["twice lost"], _calls);
    }

    [Fact]
    public void ObserversCannotChangeDuringANotification()
    {
        _subject.Subscribe(new ActionObserver<int>(_ => _subject.Subscribe(Observer("new")), () => { }, _ => { }));
        _subject.Subscribe(Observer("next"));
        Assert.Throws<InvalidOperationException>(() => _subject.OnNext(1));
        Assert.Empty(_calls);
    }

    ActionObserver<int> Observer(string name) =>
        new(value => _calls.Add($"{name} {value}"), () => _calls.Add($"{name} ends"), error => _calls.Add($"{name} {error.Message}"));
}
