using System.Numerics;
using DataStorage;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Kesh.Services;

namespace GameTests;

public sealed class ArrowPickingTests : IDisposable
{
    readonly BoardGame _game = new();
    readonly Camera _camera = new() { Zoom = 8 };
    readonly List<string> _tapped = [];

    public ArrowPickingTests()
    {
        _camera.Transform.Position = new(2.5f, 50, 2);
        _camera.Transform.LocalEuler = new(90, 0, 0);
        _game.Driver.App.World.Add(_camera);
        _game.Play("""
            ..dD..
            ..cC.B
            .....b
            aA....
            """);
        Data.Gameplay.Core.BlockArrowInput = false;
        foreach (var (index, arrow) in _game.Board.Revedo.Index())
            arrow.OnInteraction += path => _tapped.Add($"{(char)('A' + index)} {(path.Locked ? "is blocked" : "flies")}");
        _game.Driver.Run(1);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0, "A flies")]
    [InlineData(3, 2.45, "C is blocked")]
    [InlineData(3.6, 2, "B flies")]
    [InlineData(3, 1.4, "C is blocked")]
    [InlineData(0, 1.4, "A flies")]
    [InlineData(0, 1.6, null)]
    public void ATapMeansTheArrowThereOrANeighbourThatCanFly(float x, float y, string? expected)
    {
        Click(x, y);
        Assert.Equal(expected is null ? [] : [expected], _tapped);
    }

    /// <summary>Also where a free one lies close by, and however small the board is seen.</summary>
    [Theory]
    [InlineData(2.5f)]
    [InlineData(20)]
    public void ATapWithinItsCellsAlwaysMeansABlockedArrow(float zoom)
    {
        _camera.Zoom = zoom;
        foreach (var (x, y) in ((float, float)[])[(1.55f, 1.55f), (1.55f, 2.45f), (2.5f, 2.45f), (3.45f, 2.45f), (3.45f, 1.55f)])
        {
            Click(x, y);
            _game.Driver.Run(1);
        }
        Assert.Equal(Enumerable.Repeat("C is blocked", 5), _tapped);
    }

    [Fact]
    public void AnArrowThatFliesOffTakesNoTapFromItsNeighbours()
    {
        foreach (var (x, y) in ((float, float)[])[(5, 2), (3, 2), (3, 2.45f)])
        {
            Click(x, y);
            _game.Driver.Run(0.1f);
        }
        Assert.Equal(["B flies", "C flies", "D flies"], _tapped);
    }

    [Fact]
    public void ASecondTapComesNoSoonerThanAPersonCanMeanIt()
    {
        Click(3, 2);
        Click(0, 0);
        Assert.Equal(["C is blocked"], _tapped);
        _game.Driver.Run(0.05f);
        Click(0, 0);
        Assert.Equal(["C is blocked", "A flies"], _tapped);
    }

    [Fact]
    public void WhatLiesOnTheBoardGetsTheTap()
    {
        var button = new Button { Place = Place.Fill() };
        button.Clicked += () => button.Object.Active = false;
        _game.Driver.Show(button);
        Click(0, 0);
        Assert.Empty(_tapped);
        _game.Driver.Run(0.1f);
        Click(0, 0);
        Assert.Equal(["A flies"], _tapped);
    }

    [Fact]
    public void AWaitingHammerGetsTheTapEvenWhereNothingIs()
    {
        var hammer = GlobalServiceContainer.Register<IHammerController>(new Hammer());
        Click(3, 2);
        _game.Driver.Run(0.1f);
        Click(0, 5);
        Assert.Empty(_tapped);
        Assert.Equal([_game.Board.Revedo[2], null], ((Hammer)hammer).Hits);
    }

    void Click(float x, float y)
    {
        var point = _camera.WorldToWindow(new(x, 0, y));
        _game.Driver.Click(new Vector2(point.X, point.Y));
    }

    sealed class Hammer : IHammerController
    {
        public List<Arrow?> Hits { get; } = [];
        public bool IsWaitArrow => true;

        public Task<bool> CanActivate(CancellationToken token) => throw new NotSupportedException();
        public void SetArrowClicked(Arrow? arrow, Vector3 hitOnField) => Hits.Add(arrow);
    }
}
