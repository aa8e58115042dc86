using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;
using Look;
using Quillon.Vexilar;
using SkiaSharp;

namespace GameTests;

public sealed class MeshArrowTests : IDisposable
{
    static readonly Cell[] Tiles = [new(3, 2), new(2, 2), new(2, 1), new(1, 1), new(0, 1), new(0, 0)];
    static readonly Color Blue = Color.Parse("#70DCE9"), Gold = Color.Parse("#F7C53C"), Pink = Color.Parse("#FF80B0");

    readonly GameDriver _game = new GameDriver(600, 500).WithScreens();
    readonly Camera _camera = new() { Zoom = 2.5f };
    readonly SceneObject _arrow;

    public MeshArrowTests()
    {
        _camera.Transform.Position = new(1.5f, 10, 1);
        _camera.Transform.LocalEuler = new(90, 0, 0);
        _game.App.World.Add(_camera);
        var view = _game.App.World.Add(new SceneObject("View"));
        _arrow = view.Add(MeshArrow.Make().Object);
        Movement.Initialize(MeshArrow.PathOn(Tiles));
        Colors.Initialize([Blue], duration: 0);
    }

    ArrowMoveController Movement => _arrow.Get<ArrowMoveController>()!;
    ArrowColorController Colors => _arrow.Get<ArrowColorController>()!;

    /// <summary>The colours of the arrow's segments, beginning at the tail.</summary>
    SKColor[] Shown => [.. _arrow.Get<OutlineBodyRenderer>()!.colors.Select(static color => color.startColor)];

    public void Dispose() => _game.Dispose();

    /// <summary>Compares the pictures, but ignores the pixels along the bends.</summary>
    [Fact]
    public void AMeshArrowLooksLikeALineArrow()
    {
        _camera.Object.Add(new BoardGround().Object);
        using var mesh = _game.Shot();
        _arrow.Active = false;
        var line = new LineRenderer { Width = ArrowShapes.ShaftWidth, Color = Blue, StartShape = ArrowShapes.Tail, EndShape = ArrowShapes.Head, SortingOrder = BoardLayers.Arrow };
        line.Object.Add(new LineRendererArrowPath { cornerRadius = ArrowShapes.BendRadius }).Initialize([.. Tiles.Reverse().Select(static tile => new Vector3(tile.X, 0, tile.Y))]);
        _game.App.World.Add(line);
        using var expected = _game.Shot();
        mesh.Save("mesh arrow");
        var differing = mesh.Pixels.Zip(expected.Pixels).Count(static pair => Math.Abs(pair.First.Green - pair.Second.Green) > 60);
        Assert.True(differing < 0.03f * expected.Pixels.Count(static pixel => pixel.Green > 60), $"{differing} pixels differ");
    }

    [Fact]
    public void AMeshArrowIsHitWhereItIsVisible()
    {
        Assert.True(IsHit(2, 1.5f));
        Assert.False(IsHit(2.3f, 1.5f));        // in the cell of the shaft, but beside it
        Assert.True(IsHit(3.4f, 2));
        Movement.UpdateArrowDistance(2);
        Assert.False(IsHit(0, 0.5f));
        Assert.True(IsHit(5.4f, 2));
        _arrow.Parent!.Transform.LocalPosition = new(0, 0, 1);
        Assert.True(IsHit(5.4f, 3));
    }

    [Fact]
    public void AMeshArrowMovesAlongItsPathAndReturns()
    {
        // The path loses the points at which it runs straight on, unless they are there twice.
        Movement.Initialize([Vector3.Zero, 2 * Vector3.UnitX, 2 * Vector3.UnitX, 4 * Vector3.UnitX, new(4, 0, 2)]);
        Assert.Equal("0,0 2,0 2,0 4,0 4,2", Path());
        // The mesh isn't built again for such a short distance.
        Movement.UpdateArrowDistance(0.05f);
        Assert.Equal("0,0 2,0 2,0 4,0 4,2", Path());
        Movement.UpdateArrowDistance(3);
        Assert.Equal("3,0 4,0 4,5", Path());
        Movement.UpdateArrowDistance(-1);
        Assert.Equal("-1,0 2,0 2,0 4,0 4,1", Path());
        Movement.Initialize([Vector3.Zero, Vector3.UnitX, 4 * Vector3.UnitX]);
        Assert.Equal("0,0 4,0", Path());
        Movement.UpdateArrowDistance(1);
        Movement.UpdateArrowLastPoint(9 * Vector3.UnitX);
        Assert.Equal("1,0 9,0", Path());

        string Path() => string.Join(' ', _arrow.Get<PointListArrowPath>()!.path.Select(static point => $"{point.X:0.##},{point.Z:0.##}"));
    }

    [Fact]
    public void AMeshArrowFlashesWhenHitAndGetsItsColoursBack()
    {
        Colors.Initialize([Blue, Gold], duration: 0);
        Assert.Equal([Blue, Gold], Shown);
        _ = _arrow.Get<ArrowBlockAnimation>()!.PlayColor();
        var settings = Data.Configs.Animations.ArrowAnimations;
        _game.Run(settings.TimeChangeColor * 0.9f);
        Assert.True(Shown is [var flash] && flash.Red > 0xE0 && flash.Blue < 0x60, $"{Shown[0]}");
        _game.Run(settings.TimeChangeColor * 1.3f);
        Assert.Equal([Blue, Gold], Shown);

        _ = _arrow.Get<ArrowBlockAnimation>()!.PlayColor();
        _game.Run(settings.TimeChangeColor * 1.5f);
        Colors.Initialize([Gold], duration: 0);
        _game.Run(settings.TimeChangeColor);
        Assert.Equal([Gold], Shown);

        // A new change of the colours replaces one that isn't finished.
        Colors.Initialize([Gold], duration: 1);
        _game.Run(0.1f);
        Colors.Initialize([Pink], duration: 0.2f);
        _game.Run(0.1f);
        Assert.NotEqual([Pink], Shown);
        _game.Run(1);
        Assert.Equal([Pink], Shown);
    }

    /// <summary>A reused view must not continue the flash of the arrow that it showed before.</summary>
    [Fact]
    public void AFlashEndsWithTheView()
    {
        _ = _arrow.Get<ArrowBlockAnimation>()!.PlayColor();
        _game.Run(0.1f);
        _arrow.Active = false;
        _game.Step();
        _arrow.Active = true;
        Colors.Initialize([Gold], duration: 0);
        _game.Run(2);
        Assert.Equal([Gold], Shown);
        _ = _arrow.Get<ArrowBlockAnimation>()!.PlayColor();
        _game.Run(2);
        Assert.Equal([Gold], Shown);
    }

    static bool IsHit(float x, float z) => HitTest.Ray(new(new(x, 10, z), -Vector3.UnitY), 20) != null;
}
