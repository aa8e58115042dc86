using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Kesh.EngineExtensions;

namespace KeshTests.EngineExtensions;

public class GeometryTests
{
    [Theory]
    [InlineData(5, 10, 3, 5)]
    [InlineData(-1, 10, 3, -1)]
    [InlineData(10, 10, 3, 3)]
    [InlineData(23, 10, 3, 9)]
    [InlineData(24, 10, 3, 3)]
    [InlineData(12, 10, -4, 2)]     // the repetition can't start before the list
    [InlineData(12, 10, 15, 9)]     // nor after it
    public void AnIndexPastTheEndOfAListWrapsAround(int index, int length, int from, int expected) =>
        Assert.Equal(expected, IndexUtils.GetLoopedIndex(index, length, from));

    [Fact]
    public void AnEmptyListHasNoWrappedIndex() =>
        Assert.Equal("length", Assert.Throws<ArgumentOutOfRangeException>(() => IndexUtils.GetLoopedIndex(3, 0, 0)).ParamName);

    [Fact]
    public void ObjectTreesAreSearchedAndHavePaths()
    {
        var root = new SceneObject("Level(Clone)");
        var left = root.Add(new SceneObject("Left") { Tag = "spot", Active = false });
        var deep = left.Add(new SceneObject("Right"));
        var right = root.Add(new SceneObject("Right(Clone)") { Tag = "spot" });
        var twin = root.Add(new SceneObject("Right"));

        // Only the names of parents lose their "(Clone)".
        Assert.Equal("Level/Right(Clone)", right.Transform.GetFullPath());
        Assert.Equal([left, right], root.FindObjectsWithTag("spot"));
        var names = new Dictionary<string, Transform>();
        root.Transform.FillChildrenNames(names);
        // The four names include that of the root. Of two objects called "Right", the one closer to the root counts.
        Assert.Equal((4, twin.Transform), (names.Count, names["Right"]));
        var all = new List<Transform>();
        root.Transform.GetAllChildren(all);
        Assert.Equal([left, deep, right, twin], all.Select(transform => transform.Object));

        root.Transform.SetLayer(5);
        Assert.Equal(5, deep.Layer);
        root.Transform.RemoveChildren();
        Assert.Empty(root.Children);
        Assert.True(deep.IsGone());
    }

    [Fact]
    public void APoseIsReadInWorldSpaceAndSetInLocalSpace()
    {
        var parent = new SceneObject("parent");
        var child = parent.Add(new SceneObject("child"));
        parent.Transform.LocalPosition = new(10, 0, 0);
        child.Transform.LocalPosition = new(1, 2, 3);
        child.Transform.ApplyTransformData(TransformData.FromTransform(child.Transform));
        Assert.Equal(new Vector3(11, 2, 3), child.Transform.LocalPosition);

        var frame = new SceneObject("frame", rect: true).Rect;
        frame.AnchorMin = Vector2.Zero;
        frame.SizeDelta = new(30, 40);
        frame.AnchoredPosition = new(5, 6);
        frame.Pivot = new(0, 1);
        var copy = new SceneObject("copy", rect: true).Rect;
        var data = new RectTransformData(frame);
        data.ApplyToTransform(copy);
        Assert.Equal(data, new RectTransformData(copy));
        var other = new SceneObject("other", rect: true).Rect;
        other.SetIdenticalTransformParameters(frame);
        Assert.Equal(data, new RectTransformData(other));
    }

    [Fact]
    public void ARectangleIsFittedToTheViewOfTheCamera()
    {
        using var game = new GameDriver(1080, 1920);
        var camera = game.App.World.Add(new Camera { Zoom = 9.6f });
        var canvas = game.App.World.Add(new Canvas());
        var target = canvas.Object.Add(new SceneObject("target", rect: true)).Rect;
        var sprite = game.App.World.Add(new SpriteRenderer { Shape = Shape.Rectangle(2, 1) });
        sprite.Transform.Position = new(1, 2, 5);

        // A unit of the scene is as large as 100 units of the canvas.
        target.FitToRenderers([null, sprite], camera, canvas);
        Assert.True(target.Object.Active);
        Assert.True(Vector2.Distance(new(200, 100), target.Size) < 0.01f);
        Assert.True(Vector2.Distance(new(100, 200), target.AnchoredPosition) < 0.01f);

        sprite.Transform.Position = new(1, 2, -5);      // behind the camera
        target.FitToRenderers([sprite], camera, canvas);
        Assert.False(target.Object.Active);
    }

    [Fact]
    public void AGridIsDividedIntoCells()
    {
        using var game = new GameDriver(100, 100);
        var camera = game.App.World.Add(new Camera { Zoom = 5 });
        camera.Transform.Position = new(0, 10, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);
        var grid = GridGenerator.GenerateProceduralGrid(camera.Object.Root.Transform, sizeX: 10, sizeZ: 5, resolution: 2);
        grid.Transform.Position = Vector3.Zero;
        grid.Transform.Rotation = Quaternion.Identity;

        var mesh = grid.Get<MeshFilter>()!.Mesh!;
        // No cell is longer than 2, which makes 5 x 3 of them, with two triangles each.
        Assert.Equal((6 * 4, 5 * 3 * 6), (mesh.Vertices.Length, mesh.Triangles.Length));
        Assert.Equal(new Box(new(-5, 0, -2.5f), new(5, 0, 2.5f)), mesh.Bounds);
        Assert.All(mesh.Normals.ToArray(), normal => Assert.Equal(Vector3.UnitY, normal));
        // The grid is as wide as the picture, and half as high.
        using var picture = game.Shot();
        Assert.Equal((255, 0), (picture.At(3, 50).Red, picture.At(50, 10).Red));
    }

    [Fact]
    public void DistancesAndCentresOfPointsAreComputed()
    {
        Assert.Equal(17, VectorUtils.CalculateDistance([Vector3.Zero, new(3, 4, 0), new(3, 4, 12)]));
        Assert.Equal(0, VectorUtils.CalculateDistance(null));
        Assert.Equal(new Vector3(2, 3, 4), World3DHelper.CenterOf([new(1, 2, 3), new(3, 4, 5)]));
        Assert.Equal((new Vector2(3, 1), new Vector3(7, 0, 8)), (new Vector3(1, 2, 3).zx, new Cell(7, 8).x0y));
    }
}
