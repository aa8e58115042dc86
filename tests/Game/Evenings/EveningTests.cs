using DataStorage;
using Driver;
using Engine;
using Services;

namespace GameTests.Evenings;

public sealed class EveningTests : IDisposable
{
    const int LastLevel = 100;

    const double ChanceToClose = 0.002;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    readonly LogRecorder _errors = new(LogLevel.Error);
    readonly Random _random = new(1);
    GameDriver _game;
    SimulatedPlayer _player;

    /// <summary>The logged errors, except for purchases that the player has cancelled or tried twice.</summary>
    IEnumerable<string> Errors => _errors.Lines.Where(static line => !line.Contains("OnPurchaseFailed"));

    public EveningTests() => (_game, _player) = Begin(new(2026, 5, 4, 19, 0, 0));

    public void Dispose()
    {
        _errors.Dispose();
        _game.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void APlayerCanPlayAHundredLevels()
    {
        while (Data.Meta.CurrentLevel.Value <= LastLevel)
        {
            _player.Act();
            if (_player.IdleSeconds > SimulatedPlayer.LongestPause || Errors.Any())
                Assert.Fail(Describe());
            if (_random.NextDouble() < ChanceToClose)
                ComeBackTomorrow();
        }
        // Leaves out the birds that come with a won lava quest or a purchase.
        var birds = Data.Configs.Profile.AvatarIconOptionDatas.Where(static bird => bird.UnlockEventID == null && !bird.UnlockInOffer).ToArray();
        Assert.Equal(
            birds.Where(static bird => bird.UnlockLevel <= LastLevel).Select(static bird => bird.ID).Order(),
            Data.Meta.Profile.UnlockedIcons.Value.Intersect(birds.Select(static bird => bird.ID)).Order());
    }

    void ComeBackTomorrow()
    {
        var progress = TakeProgress();
        _game.Dispose();
        (_game, _player) = Begin(_game.Clock.Now.AddDays(1));
        Assert.Equal(progress, TakeProgress());
        Assert.True(_game.RunUntil(static () => ServiceLocator.IsReady));
    }

    (GameDriver, SimulatedPlayer) Begin(DateTime time)
    {
        var game = new GameDriver(saveFolder: _folder.FullName, seed: _random.Next()) { Clock = { Now = time } }.Begun();
        return (game, new(game, _random));
    }

    static (int Level, int Gold, int Stars, string Board, int MovesOrSecondsLeft) TakeProgress()
    {
        var meta = Data.Meta;
        return (meta.CurrentLevel.Value, meta.GoldAmount.Value, meta.RemainingLevelScore.Value, meta.SavedLevel.Value, meta.RemainingLevelValue.Value);
    }

    /// <summary>Describes the failure, and saves a picture of the screen.</summary>
    string Describe()
    {
        using var picture = _game.Shot();
        picture.Save("evening");
        return $"Level {Data.Meta.CurrentLevel.Value}, after they have {_player.LastAct}:\n{string.Join('\n', Errors)}";
    }
}
