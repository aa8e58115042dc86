using Driver;
using Kesh.Services;

namespace KeshTests.Services;

public sealed class ServiceContainerTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AReplacedServiceIsRemovedWithoutItsDeInit()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register<IFirst>(new Noted("old", _calls));
        LocalServiceContainer.Register(new Noted("second", _calls));
        // A replaced service is usually a component that was already destroyed with its scene.
        LocalServiceContainer.Register<IFirst>(new Noted("new", _calls));
        Assert.Equal("new", LocalServiceContainer.Get<IFirst>()!.ToString());
        Assert.Equal("second", LocalServiceContainer.Get<Noted>()!.ToString());

        LocalServiceContainer.Create();
        Assert.Equal(["old begins", "second begins", "new begins", "new ends", "second ends"], _calls);
        Assert.Null(LocalServiceContainer.Get<IFirst>());
    }

    [Fact]
    public void AContainerStaysIfAServiceFailsToEnd()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Noted("service", _calls) { FailsToEnd = true });
        Assert.Throws<InvalidOperationException>(LocalServiceContainer.Create);
        Assert.NotNull(LocalServiceContainer.Get<Noted>());
    }

    [Fact]
    public void EachGameHasOneGlobalContainer()
    {
        var first = GlobalServiceContainer.Create();
        Assert.Same(first, GlobalServiceContainer.Create());
        _game.App.Dispose();
        using var next = new GameDriver();
        Assert.False(GlobalServiceContainer.IsReady());
    }

    interface IFirst : IService;

    sealed class Noted(string name, List<string> calls) : IFirst
    {
        public bool FailsToEnd { get; init; }

        public void Init() => calls.Add($"{name} begins");

        public void DeInit()
        {
            if (FailsToEnd)
                throw new InvalidOperationException("stuck");
            calls.Add($"{name} ends");
        }

        public override string ToString() => name;
    }
}
