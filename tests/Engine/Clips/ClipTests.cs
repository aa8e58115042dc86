using Driver;
using Engine;
using Engine.Clips;
using Engine.Tweens;

namespace EngineTests.Clips;

public sealed class ClipTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];
    readonly Transform _icon;
    float _glow = -1;

    public ClipTests() => _icon = _game.App.World.Add(new SceneObject("icon")).Transform;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0.25f, 0, 1.5f)]
    [InlineData(0.5f, 0, 2)]
    [InlineData(0.75f, 40, 1.5f)]
    [InlineData(1, 80, 1)]
    public void AClipInterpolatesBetweenItsKeys(float time, float glow, float scale)
    {
        var clip = Swell();
        clip.Time = time;
        clip.Sample();
        Assert.Equal((glow, scale), (_glow, _icon.LocalScale.X));
        Assert.Empty(_calls);
    }

    [Fact]
    public void AClipPlaysOnceAndRaisesItsEvents()
    {
        var player = Add(new ClipPlayer { Clips = [Swell()] });
        player.Play("no such clip");
        Assert.False(player.IsPlaying);

        player.Play("Swell");
        _game.Step(0.25f);          // the first frame shows the start
        Assert.Equal((0, 1), (_glow, _icon.LocalScale.X));
        player.Play("Swell");       // continues
        _game.Step(0.75f);
        Assert.Equal(["start"], _calls);
        Assert.Equal((40, true), (_glow, player.IsPlaying));
        _game.Step(0.5f);
        Assert.Equal(["start", "late", "end"], _calls);
        Assert.Equal((80, false), (_glow, player.IsPlaying));

        player.Play();
        Assert.Equal("Swell", player.Playing?.Name);
        player.Object.Active = false;
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void AClipLoopsWithItsSpeedFromAnyPosition()
    {
        var clip = Swell(loops: true);
        clip.Speed = 2;
        clip.Share = 0.5f;
        Add(new ClipPlayer { Clips = [clip], PlaysByItself = true });
        _game.Step(0.25f);          // the first frame shows the start
        _game.Step(1);
        Assert.Equal((0.5f, "late end start late end start"), (clip.Time, string.Join(' ', _calls)));
        clip.Speed = -1;            // calls are only made forwards
        _game.Step(0.75f);
        Assert.Equal((0.75f, 6), (clip.Time, _calls.Count));
    }

    [Fact]
    public void AStateMachineChangesStatesAtSignalsAndAtTheEndOfClips()
    {
        // The glow by which these states are recognised.
        const float Resting = 1, Struck = 3;
        var machine = Add(new StateMachine
        {
            States =
            [
                new State("Resting", Glow("Resting", Resting)).On("Strike", "Struck"),
                new State("Struck", Glow("Struck", Struck)) { Behaviour = new Leaving(_calls) }.Then("Resting"),
                new State("Cold") { Layer = 1 }.On("Heat", "Hot"),
                new State("Hot", new Clip("Hot", 1).Scale(_icon, (0, 7))) { Layer = 1 },
            ],
        });
        // A signal stays set until a transition uses it. There is none in the first frame, which enters the first states.
        machine.Signal("Strike");
        machine.Advance(0);
        Assert.Equal(Resting, _glow);
        _game.Step(0.25f);
        Assert.Equal(Struck, _glow);
        machine.Signal("Heat");
        _game.Step(1);
        Assert.Equal((7, 0), (_icon.LocalScale.X, _calls.Count));
        _game.Step(0.25f);
        _game.Step(0.25f);          // the signal is used up, so nothing strikes again
        Assert.Equal((Resting, "left"), (_glow, string.Join(' ', _calls)));

        machine.Signal("Strike");
        machine.ClearSignal("Strike");
        _game.Step(0.25f);
        Assert.Equal(Resting, _glow);
        machine.Play("Struck");
        machine.Play("no such state");
        _game.Step(0.25f);
        Assert.Equal(Struck, _glow);
    }

    [Fact]
    public void AStateMachineResetsWhenDisabled()
    {
        var machine = Add(new StateMachine { States = [new State("Off", Glow("Off", 0)).On("Light", "On"), new State("On", Glow("On", 1))] });
        machine.Signal("Light");
        _game.Run(0.1f);
        Assert.Equal(1, _glow);
        machine.Signal("Light");
        machine.Object.Active = false;
        machine.Object.Active = true;
        _game.Run(0.1f);        // a signal that is still set would light it again
        Assert.Equal(0, _glow);
    }

    [Fact]
    public void AStateBeginsWhereItsClipWasSetAndLaterAtTheStart()
    {
        var clip = new Clip("Warming", 1).Number(glow => _glow = glow, (0, 0), (1, 80, Ease.Linear));
        var machine = Add(new StateMachine { States = [new State("Warming", clip)] });
        clip.Share = 0.5f;
        _game.Step(0.25f);          // the first frame shows where the clip begins
        Assert.Equal(40, _glow);
        machine.Play("Warming");
        _game.Step(0.25f);
        Assert.Equal(0, _glow);
        _game.Step(0.25f);
        machine.Object.Active = false;
        machine.Object.Active = true;
        _game.Step(0.25f);
        Assert.Equal(0, _glow);
    }

    T Add<T>(T component) where T : Component => _game.App.World.Add(component);

    Clip Glow(string name, float value) => new Clip(name, 1).Number(glow => _glow = glow, (0, value));

    Clip Swell(bool loops = false) => new Clip("Swell", 1) { Loops = loops }
        .Scale(_icon, (0, 1), (0.5f, 2, Ease.Linear), (1, 1))
        .Number(glow => _glow = glow, (0.5f, 0), (1, 80, Ease.Linear))
        .Call(1, () => _calls.Add("end"))
        .Call(0, () => _calls.Add("start"))
        .Call(0.8f, () => _calls.Add("late"));

    sealed class Leaving(List<string> calls) : StateBehaviour
    {
        protected override void OnLeft() => calls.Add("left");
    }
}
