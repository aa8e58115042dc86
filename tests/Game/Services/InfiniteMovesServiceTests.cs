using DataStorage;
using Gameplay.Level;
using Kesh.Services;
using PelkoKitWrapper.StandIn;
using Services;
using Services.InfiniteMovesBooster;

namespace GameTests.Services;

public sealed class InfiniteMovesServiceTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, in which each arrow is a letter, with a capital for its head.</summary>
    const string Board = """
        aA.bB
        cC.dD
        """;

    readonly BoardGame _game = new();
    readonly List<string> _ends = [];
    int _toggles;

    public InfiniteMovesServiceTests()
    {
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": [], "InfiniteMovesData": {"Enable": true}}""");
        Service.ToggleState += () => _toggles++;
        LocalPublisher.Current.Events.Written += line =>
        {
            if (line.Contains("unlimited_lives_ended"))
                _ends.Add(line);
        };
    }

    static InfiniteMovesService Service => ServiceLocator.InfiniteMovesService;

    public void Dispose() => _game.Dispose();

    /// <summary>The limit is 10, and in a level with limited moves one more for each of the two arrows left.</summary>
    [Theory]
    [InlineData(LoseConditionType.Steps, 10 + 2)]
    [InlineData(LoseConditionType.Time, 10)]
    public void TheLimitOfMovesReturnsWhenInfiniteMovesEnd(LoseConditionType condition, int limit)
    {
        _game.Play(Board, condition, value: 10);
        // A bumps into B. Then B leaves, and three arrows are left.
        _game.Tap("AB");
        _game.Resume(condition, value: 10);
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 20);
        _game.Driver.Run(15);
        _game.Tap("A");
        // The offer of a revive belongs to the level, so its time counts too.
        Data.Gameplay.Core.GameMode = GameMode.Revive;
        _game.Driver.Run(10);
        Assert.Equal((limit, 2), (Data.Meta.RemainingLevelValue.Value, _toggles));
        Assert.Single(_ends);
        Assert.InRange(Service.WorkedSecondsInLevel, 19, 20);
        // The next level counts from 0.
        Data.Gameplay.Core.GameMode = GameMode.Lose;
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Assert.Equal(0, Service.WorkedSecondsInLevel);
    }

    [Fact]
    public void ActivatingInfiniteMovesLeavesSomeMovesForARestart()
    {
        _game.Play(Board, value: -1);       // three moves for four arrows
        _game.Tap("ACB");
        Assert.Equal(0, Data.Meta.RemainingLevelValue.Value);
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 20);
        // Three arrows are left. As at the start, there is one move less.
        Assert.Equal(2, Data.Meta.RemainingLevelValue.Value);
    }

    /// <summary>Three arrows are left. As at the start, there is one move less, unless the player had more.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(5, 1 + 5)]
    public void InfiniteMovesBoughtAtHomeLeaveALevelThatCanBeWonAfterARestart(int boughtMoves, int expected)
    {
        _game.Play(Board, value: -1);       // three moves for four arrows
        _game.Tap("AC");
        _game.Conditions.GetCondition(LoseConditionType.Steps)!.AddExtraValue(boughtMoves);
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Service.Activate(InfiniteMovesPlaceType.StoreScreen, 20);
        Assert.Equal(1 + boughtMoves, Data.Meta.RemainingLevelValue.Value);
        _game.Resume(value: -1);
        Assert.Equal(expected, Data.Meta.RemainingLevelValue.Value);
    }

    [Fact]
    public void ALevelStartedJustBeforeInfiniteMovesEndGetsItsLimit()
    {
        _game.Play(Board, value: 10);
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Service.Activate(InfiniteMovesPlaceType.StoreScreen, 0.3f);
        Data.Gameplay.Core.GameMode = GameMode.Game;
        _game.Tap("B");
        _game.Driver.Run(2);
        Assert.Equal((10 + 3, 2, default), (_game.Conditions.GetValue(), _toggles, Data.Meta.InfiniteMovesExpireDate.Value));
        Assert.Single(_ends);
    }

    [Fact]
    public void InfiniteMovesEndOutsideOfALevelWithoutEffect()
    {
        _game.Play(Board, value: 10);
        Service.Activate(InfiniteMovesPlaceType.StoreScreen, 20);
        _game.Driver.Run(5);
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Data.Meta.RemainingLevelValue.Value = 3;
        _game.Driver.Run(20);
        Assert.Equal((3, 2, default), (Data.Meta.RemainingLevelValue.Value, _toggles, Data.Meta.InfiniteMovesExpireDate.Value));
        Assert.Empty(_ends);
    }

    [Fact]
    public void InfiniteMovesThatEndedEarlierChangeNothingAtTheStart()
    {
        Data.Meta.InfiniteMovesExpireDate.Value = _game.Driver.Clock.Now.AddMinutes(-1);
        Service.DeInit();
        GlobalServiceContainer.Register(new InfiniteMovesService());
        _game.Play(Board, value: 10);
        // A bumps into B. A renewed limit would no longer count that.
        _game.Tap("AB");
        _game.Driver.Run(3);
        Assert.Equal(10 + 4 - 2, _game.Conditions.GetValue());
        Assert.Empty(_ends);
    }

    [Fact]
    public void AWrongClockDoesNotExtendInfiniteMoves()
    {
        _game.Driver.Clock.Now += TimeSpan.FromDays(365);
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 20);
        _game.Driver.Clock.Now -= TimeSpan.FromDays(365);
        Assert.Equal((20, true), (Service.LastSeconds, Service.IsActive));
        _game.Driver.Run(21);
        Assert.False(Service.IsActive);
    }

    [Fact]
    public void TimesOfInfiniteMovesAddUpAndCanBeDisabled()
    {
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 0);
        Assert.Equal((0, false), (_toggles, Service.IsActive));
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 900);
        _game.Driver.Clock.Now += TimeSpan.FromMinutes(5);
        _game.Driver.Clock.HoursAhead = 2;
        Service.Activate(InfiniteMovesPlaceType.FreePopup, 900);
        Assert.Equal((1500, true), (Service.LastSeconds, Service.IsActive));
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": []}""");
        Assert.Equal((1500, false), (Service.LastSeconds, Service.IsActive));
    }
}
