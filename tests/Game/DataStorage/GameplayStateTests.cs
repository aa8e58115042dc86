using DataStorage;

namespace GameTests.DataStorage;

public class GameplayStateTests
{
    [Fact]
    public void TapsAreIgnoredUntilALevelHasStarted() => Assert.True(new GameplayCoreData().BlockArrowInput);

    [Fact]
    public void LeavingALevelChangesTheModeFirst()
    {
        var core = new GameplayCoreData();
        var events = new List<object>();
        core.OnGameModeChange += (old, now) => events.Add((old, now));
        core.OnExit += restart => events.Add((restart, core.GameMode));
        core.GameMode = GameMode.Game;
        // Setting the same mode again also raises the event.
        core.GameMode = GameMode.Game;
        core.ExitGame(restart: true);
        Assert.Equal([(GameMode.Meta, GameMode.Game), (GameMode.Game, GameMode.Game), (GameMode.Game, GameMode.Exit), (true, GameMode.Exit)], events);
    }

    [Fact]
    public void TheSceneRegistersOneObjectOfEachType()
    {
        var scene = new Scene();
        Assert.False(scene.TryGetReference<string>(out _));
        scene.RegisterReference("first");
        Assert.Throws<ArgumentException>(() => scene.RegisterReference("second"));
        Assert.Equal("first", scene.GetReference<string>());
        Assert.True(scene.TryRemoveReference<string>());
        scene.RegisterReference("third");
        scene.ClearReferences();
        Assert.Throws<KeyNotFoundException>(() => scene.GetReference<string>());
    }
}
