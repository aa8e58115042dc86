using System.Numerics;
using Driver;
using Engine;
using Infrastructure.LevelStorage.Extensions;
using Infrastructure.LevelStorage.Extensions.Data;

namespace GameTests;

public class LevelStorageTests
{
    [Fact]
    public void TheTransformsOfActiveChildrenAreRestored()
    {
        using var game = new GameDriver();
        var root = game.App.World.Add(new SceneObject());
        root.Add(new SceneObject { Active = false });
        var child = root.Add(new SceneObject()).Transform;
        (child.Position, child.Euler, child.LocalScale) = (new(1, -2.5f, 3), new(0, 90, 0), new(2));
        var children = new ChieldData(root.Transform);
        var bytes = Write(children.SaveData);
        // Two bytes for the number of transforms. The root and its active child each have one for whether they are active, and six
        // each for position, rotation and scale.
        Assert.Equal(2 + 2 * 19, bytes.Length);

        (child.Position, child.Euler, child.LocalScale) = (default, default, Vector3.One);
        var storedChildren = new ChieldData(new BinaryReader(new MemoryStream(bytes)));
        storedChildren.ApplyData(root.Transform);
        Assert.Equal((new(1, -2.5f, 3), new Vector3(2)), (child.Position, child.LocalScale));
        Assert.Equal(90, child.Euler.Y, tolerance: 0.01f);
    }

    [Fact]
    public void ACellIsStoredAsHundredths()
    {
        var bytes = Write(new Vector2IntData(new Cell(3, -2)).SaveData);
        Assert.Equal((300, -200), (BitConverter.ToInt16(bytes), BitConverter.ToInt16(bytes, 2)));
        Assert.Equal(new(3, -2), new Vector2IntData(new BinaryReader(new MemoryStream(bytes))).Position);
    }

    static byte[] Write(Action<BinaryWriter> save)
    {
        using var stream = new MemoryStream();
        save(new(stream));
        return stream.ToArray();
    }
}
