using DataStorage;
using Driver;
using Gameplay.Tutorials;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;

namespace GameTests.Gameplay.Tutorials;

public sealed class TutorialTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TutorialStepsRunInOrderAndAreReported()
    {
        LocalPublisher.Current.Events.Written += line => _calls.Add($"{JObject.Parse(line)["event"]} {JObject.Parse(line)["step"]}".Trim());
        var look = new Step("look", _calls);
        var tap = new Step("tap", _calls);
        var quick = new Step("quick", _calls) { CompletesAtOnce = true };
        Start(new Tutorial("Intro", look, quick, tap), new Tutorial("End", new Step("last", _calls) { CompletesAtOnce = true }));
        look.Complete();
        look.Complete();
        _game.Run(0.1f);
        Assert.Equal(
        [
            "initialize look", "initialize quick", "initialize tap",
            "tutorial_step 010_Intro", "start look", "end look", "stop look",
            "tutorial_step 020_Intro", "start quick", "end quick", "stop quick",
            "tutorial_step 030_Intro", "start tap",
        ], _calls);
        Assert.False(TutorialsDataManager.IsCompleted("lesson"));
        Assert.NotNull(Data.Gameplay.Core.Tutorial);

        _calls.Clear();
        tap.Complete();
        _game.Run(0.1f);
        Assert.Equal(
            [
                "end tap", "stop tap",
                "initialize last", "tutorial_step 010_End", "start last", "end last",
                "tutorial_completed",       // by the first tutorial, which starts the second one before it reports this
                "stop last", "tutorial_completed",
            ], _calls);
        AssertIsOver(GameMode.Game);
        Assert.True(TutorialsDataManager.IsCompleted("lesson"));
    }

    [Theory]
    [InlineData(GameMode.Win)]
    [InlineData(GameMode.Lose)]
    [InlineData(GameMode.Exit)]
    public void ATutorialEndsWithItsLevel(GameMode end)
    {
        // In spite of its name, IsSettingsAvailable allows pausing.
        var step = new Step("tap", _calls) { IsSettingsAvailable = true };
        Start(new Tutorial("Intro", step, new Step("next", _calls)));
        Assert.True(Data.Gameplay.Core.Tutorial!.IsPauseAvailable());
        Data.Gameplay.Core.GameMode = GameMode.Revive;
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Assert.NotNull(Data.Gameplay.Core.Tutorial);

        Data.Gameplay.Core.GameMode = end;
        step.Complete();
        _game.Run(0.1f);
        Assert.Equal(["initialize tap", "initialize next", "start tap", "stop tap"], _calls);
        AssertIsOver(end);
        Assert.False(TutorialsDataManager.IsCompleted("lesson"));
    }

    void Start(params Tutorial[] tutorials)
    {
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        var controller = _game.App.World.Add(new TutorialController { Tutorials = tutorials });
        controller.Init("lesson");
    }

    void AssertIsOver(GameMode mode)
    {
        Assert.Null(Data.Gameplay.Core.Tutorial);
        Assert.Null(_game.App.World.Find<TutorialController>());
        Assert.Equal(mode, Data.Gameplay.Core.GameMode);
    }

    sealed class Step(string name, List<string> calls) : TutorialStepBase
    {
        public bool CompletesAtOnce { get; init; }

        public override Task InitializeAsync() => Note("initialize");

        public override Task StartAsync()
        {
            Note("start");
            if (CompletesAtOnce)
                Complete();
            return Task.CompletedTask;
        }

        public override async Task EndAsync()
        {
            await Note("end");
            await Engine.Tasks.Wait.Frame();
        }

        public override Task StopAsync() => Note("stop");

        Task Note(string call)
        {
            calls.Add($"{call} {name}");
            return Task.CompletedTask;
        }
    }
}
