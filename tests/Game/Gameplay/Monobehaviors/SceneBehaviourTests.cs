using DataStorage;
using Driver;
using Engine;
using Engine.Drawing;
using Gameplay.Configs;
using Gameplay.Level.Revedo.View;
using Gameplay.Monobehaviors;
using Infrastructure.JsonLevel;

namespace GameTests;

public sealed class SceneBehaviourTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithData();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ThingsTakeOnTheThemeAtOnceAndFollowItByAndBy()
    {
        SaveUtility.DarkTheme = false;
        var camera = new Camera();
        camera.Object.Add(new CameraColorToggleTheme(ColorPreset.Background));
        _game.App.World.Add(camera);
        var (light, dark) = (ColorsConfig.Instance.GetColorByIndexPreset(0, false), ColorsConfig.Instance.GetColorByIndexPreset(0, true));
        Assert.Equal(light, camera.Background);
        _game.Step();

        Data.Gameplay.ToggleTheme(true, withAnimation: true);
        _game.Run(0.1f);
        Assert.NotEqual(light, camera.Background);
        Assert.NotEqual(dark, camera.Background);
        _game.Run(0.3f);
        Assert.Equal(dark.ToHex(), camera.Background.ToHex());

        camera.Object.Active = false;
        Data.Gameplay.ToggleTheme(false, withAnimation: false);
        Assert.Equal(dark.ToHex(), camera.Background.ToHex());
    }

    /// <summary>Frames of half a second are slow; one good one begins the count anew.</summary>
    [Theory]
    [InlineData(4, 2, 4, Quality.Full)]
    [InlineData(5, 0, 0, Quality.Full - 1)]
    [InlineData(5, 2, 5, Quality.Full - 2)]
    [InlineData(30, 0, 0, 0)]
    public void ADeviceThatStaysSlowIsSparedDecoration(int slow, int good, int slowAgain, int level)
    {
        _game.App.World.Add(new QualityController());
        Time.Scale = 0;
        Pass(slow, 0.5f);
        Pass(good, 1 / 60f);
        Pass(slowAgain, 0.5f);
        Assert.Equal(level, Quality.Level);

        void Pass(int seconds, float frame)
        {
            for (var i = 0; i < seconds * MathF.Ceiling(1 / frame); i++)
                _game.Step(frame);
        }
    }

    [Fact]
    public async Task AComponentThatBecomesReadyInStepsEndsOnce()
    {
        var thing = new Thing { Object = { Name = "Thing" } };
        _game.App.World.Add(thing);
        await thing.InitializeAsync(new());
        thing.Dispose();
        thing.Dispose();
        thing.Object.Destroy();
        Assert.Equal(["resolve", "initialize", "subscribe", "unsubscribe", "dispose"], thing.Steps);
    }

    sealed class Thing : InitializableMB<Thing.Parameters>
    {
        public List<string> Steps { get; } = [];

        protected override void ResolveReferences() => Steps.Add("resolve");
        protected override void SubscribeToEvents() => Steps.Add("subscribe");
        protected override void UnsubscribeFromEvents() => Steps.Add("unsubscribe");
        protected override void DisposeProcess() => Steps.Add("dispose");

        protected override Task InitializeProcessAsync(Parameters parameters)
        {
            Steps.Add("initialize");
            return Task.CompletedTask;
        }

        public sealed record Parameters : IInitializableMBParameters;
    }
}
