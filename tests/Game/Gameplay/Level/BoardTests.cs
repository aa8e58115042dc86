using System.Numerics;
using DataStorage;
using Engine;
using Engine.Drawing;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Gameplay.Monobehaviors;
using Infrastructure.JsonLevel;
using Services;

namespace GameTests;

/// <summary>Tests the board. <see cref="DrawnLevel"/> explains its drawings.</summary>
public sealed class BoardTests : IDisposable
{
    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheEventsOfATapAreRaisedInOrder()
    {
        _game.Play("""
            .aaA.
            bB.cC
            """);
        var events = new List<string>();
        const int Moves = BoardGame.ExtraMoves + 3;
        _game.Board.onCollected += arrow => events.Add($"collected, {_game.Board.RiruvuLeft} left");
        _game.Board.onLockedClick += collision => events.Add("blocked");
        _game.Board.OnArrowResult += (path, moveout) => events.Add(moveout ? "flies" : "is back");
        _game.LevelController.OnArrowClicked += () => events.Add("tapped");
        _game.LevelController.OnStepsChanged += _ => events.Add($"moves: {_game.Conditions.GetValue()}");
        _game.LevelController.OnLockedClick += () => events.Add("missed");

        _game.Tap("B");
        _game.Driver.Run(3);
        Assert.Equal(["tapped", $"moves: {Moves - 1}", "missed", "blocked", "is back"], events);
        events.Clear();
        _game.Tap("A");
        _game.Driver.Run(1);
        Assert.Equal(["tapped", $"moves: {Moves - 2}", "collected, 2 left", "flies"], events);
    }

    [Theory]
    [InlineData(true, 1, 1)]
    [InlineData(false, 3, 3)]
    public void OnlyTheFirstTapOnABlockedArrowCountsUnlessConfiguredOtherwise(bool isRepetitionFree, int moves, int mistakes)
    {
        Data.Configs.Start.InitWithRemote($$"""{"InfinityMissedClick": {{(isRepetitionFree ? "true" : "false")}}}""");
        _game.Play("aA.bB");
        var taps = 0;
        _game.LevelController.OnArrowClicked += () => taps++;
        for (var i = 0; i < 3; i++)
        {
            _game.Tap("A");
            _game.Driver.Run(3);
        }
        Assert.Equal((3, BoardGame.ExtraMoves + 2 - moves, mistakes), (taps, _game.Conditions.GetValue(), Data.Meta.Analytics.MistakesMadeInLevel.Value));
    }

    [Fact]
    public void ArrowsThatLeaveInQuickSuccessionMakeAStreak()
    {
        _game.Play("""
            aA...
            bB...
            cC...
            dD.eE
            fF...
            gG...
            """);
        // A streak ends with a pause of five seconds or a tap on a blocked arrow, such as D.
        var streaks = new List<int>();
        foreach (var (arrow, pause) in new[] { ("A", 0.2f), ("B", 4.9f), ("C", 5.2f), ("F", 0.2f), ("D", 0.2f), ("G", 0) })
        {
            _game.Tap(arrow);
            streaks.Add(_game.Board.GetCollectedStreak());
            _game.Driver.Run(pause);
        }
        Assert.Equal([1, 2, 3, 1, 0, 1], streaks);
    }

    [Fact]
    public void TheNotesOfALongStreakFallAndRiseAgain()
    {
        var arrows = Enumerable.Range(0, 18).Select(static i => (char)('A' + i)).ToArray();
        _game.Play(string.Join('\n', arrows.Select(static arrow => $"{char.ToLowerInvariant(arrow)}{arrow}...")));
        var played = new List<int>();
        foreach (var arrow in arrows)
        {
            _game.Tap(arrow.ToString());
            _game.Driver.Run(0.1f);
            played.AddRange(_game.VariantsPlaying("Escape"));
            _game.Driver.Run(1);
        }
        // Once the highest note is reached, the others move between the fourth and the tenth.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 9, 8, 7, 6, 5, 4, 5, 6], played);
    }

    [Fact]
    public void ALevelIsWonOnlyOnceTheBoosterHasFinished()
    {
        _game.Play("aA.bB");
        _game.Tap("B");
        Data.Gameplay.BoosterState.IsBoosterUsing = true;
        _game.Board.Revedo[0].SetDestroyReason(DestroyReason.Magnet);
        _game.Tap("A");
        _game.Driver.Run(2);
        Assert.Empty(_game.Ends);
        Assert.Equal(2, Data.Meta.ProfileStatistics.RiruvuEscaped.Value);
        Data.Gameplay.BoosterState.IsBoosterUsing = false;
        _game.Driver.Run(8);
        Assert.Equal(["won"], _game.Ends);
        // The arrow taken by the magnet has cost no move.
        Assert.Equal(BoardGame.ExtraMoves + 2 - 1, _game.Conditions.GetValue());
    }

    [Fact]
    public void ACompletedBoardIsNotSaved()
    {
        _game.Play("""
            aA.bB
            ..1..
            """);
        _game.Tap("B");
        var saved = Data.Meta.SavedLevel.Value;
        // The game does the same after a win.
        Data.Gameplay.Core.Win += () => Data.Meta.SavedLevel.Value = "";
        _game.Board.Revedo[0].SetDestroyReason(DestroyReason.Hammer);
        _game.Tap("A");
        Assert.Equal(saved, Data.Meta.SavedLevel.Value);
        _game.Driver.Run(8);
        Assert.Equal("", Data.Meta.SavedLevel.Value);
    }

    [Fact]
    public void ASavedLevelIsResumed()
    {
        _game.Play("""
            ......
            .aA...
            .bB.cC
            .dD.3.
            """);
        const int MovesLeft = BoardGame.ExtraMoves + 4 - 2;
        _game.Board.Revedo[2].color = new(1, 0.5f, 0);
        _game.Board.TryAddDotData(new(1, 2), colorIndex: 4);
        _game.Tap("A");
        _game.Tap("B");
        _game.Driver.Run(10);
        var saved = Data.Meta.SavedLevel.Value;

        Assert.Equal(new Cell(1, 2), _game.Board.ArrowPartData[0].point);

        _game.Resume();
        // The saved board is cropped to its arrows.
        Assert.Equal((new Cell(5, 3), new Cell(0, 2)), (_game.Board.FieldSize, _game.Board.ArrowPartData[0].point));
        // In a resumed level, RiruvuLeft also counts the arrows that had flown off before.
        Assert.Equal((MovesLeft, 4), (_game.Conditions.GetValue(), _game.Board.RiruvuLeft));
        Assert.Equal([true, false, false, false], _game.Board.Revedo.Select(arrow => arrow.Collected));
        Assert.Equal([false, true, false, false], _game.Board.Revedo.Select(arrow => arrow.Clicked));
        Assert.Equal("FF7F00FF", _game.Board.Revedo[2].color.ToHex());
        // The block opens after 3 arrows. It has counted A, and also the first tap on B, so it needs one more.
        Assert.Equal(1, _game.Features.EnumerateViews().Cast<ILevelFeatureViewCollector>().Single().Collect(0).ParseData<BlockFeatureData>().CurrentValue);

        _game.Tap("B");
        _game.Driver.Run(3);
        // A second tap on a blocked arrow costs nothing.
        Assert.Equal(MovesLeft, _game.Conditions.GetValue());
        Assert.Equal(saved, Data.Meta.SavedLevel.Value);
        // Without C, the way of B is free. Each flight costs a move.
        _game.Tap("CB");
        Assert.Equal(MovesLeft - 2, _game.Conditions.GetValue());
    }

    [Fact]
    public void ARemovedViewRaisesNoEventsInTheNextLevel()
    {
        _game.Play("aA.");
        _game.Tap("A");
        _game.Play("aA.bB");
        var results = 0;
        _game.Board.OnArrowResult += (_, _) => results++;
        _game.Driver.Run(10);
        Assert.Equal((0, 2), (results, _game.Board.AllViews.Count()));
        Assert.Empty(_game.Ends);
    }

    [Fact]
    public void DotsAppearWhereArrowsHaveLeft()
    {
        // A level that is replaced at once must not add its dots to the next.
        _game.Play("""
            aA.
            Bbb
            """);
        _game.Play("""
            aA.
            bB.
            """);
        _game.Driver.Run(1);
        Assert.Equal([false, false, false, false], _game.Dots.Dots.Select(dot => dot.Active));
        _game.Tap("A");
        _game.Driver.Run(10);
        _game.Resume();
        _game.Driver.Run(1);
        Assert.Equal([true, true, false, false], _game.Dots.Dots.Select(dot => dot.Active));
        Assert.Equal(new Vector3(1, 0, 1), _game.Dots.Dots.First().Transform.Position);
    }

    [Fact]
    public void GlowingDotsFollowAChangeOfTheTheme()
    {
        _game.Play("aA.");
        _game.Driver.Run(1);
        var dot = _game.Dots.Dots.First();
        dot.Active = true;
        dot.Get<DotColorHandler>()!.SetColor(Color.White);
        SaveUtility.DarkTheme = false;
        Data.Gameplay.ToggleTheme(isDark: false, withAnimation: true);
        _game.Driver.Run(1);
        Assert.Equal(ColorsConfig.Instance.DotLightColor, dot.Find<SpriteRenderer>()!.Color);
    }

    [Theory]
    [InlineData(2.5f, 3.5f, 2, 4)]      // between two cells, it is the one with the even number
    [InlineData(-0.5f, 0.49f, 0, 0)]
    public void APointBelongsToTheNearestCell(float x, float z, int cellX, int cellY)
    {
        _game.Dots.WorldToCell(new(x, 0, z), out var cell);
        Assert.Equal(new Cell(cellX, cellY), cell);
    }

    [Fact]
    public void AnArrowThatHasLeftBlocksNoOthers()
    {
        _game.Play("""
            aA.bB
            cC...
            """);
        _game.Tap("B");
        _game.Board.DropArrow(_game.Board.Revedo[2]);
        // Without C, only the upper row has arrows. Its cells keep their positions.
        Assert.Equal(new Cell(5, 1), _game.Board.FieldSize);
        Assert.True(_game.Board.TryGetArrow(new(3, 1), out _, includeCollected: true));
        _game.Tap("A");
        Assert.True(_game.Board.IsLevelCompleted);
    }

    [Fact]
    public void TheNumberOfObjectsDoesNotGrowWithEachLevel()
    {
        var app = _game.Driver.App;
        var counts = new List<(int, int, int, int)>();
        for (var level = 1; level <= 20; level++)
        {
            _game.Play("""
                aA.bB
                cC1.*
                dD┐..
                """, level % 2 == 0 ? LoseConditionType.Steps : LoseConditionType.Time);
            _game.Driver.Run(1);
            _game.Tap("ABCD");
            // Most levels end while arrows are still moving.
            _game.Driver.Run(level is 2 or 20 ? 10 : level % 3);
            counts.Add((app.World.FindAll<Component>(inactiveToo: true).Count, app.Tasks.WaitingCount, app.Tweens.Count, ServiceLocator.Timer.LogListenersCount()));
        }
        Assert.Equal(counts[1], counts[^1]);
    }
}
