using System.Numerics;
using Driver;
using Engine;
using Serialization.Binary;
using Serialization.Binary.DataComponents;

namespace KeshTests;

public sealed class LevelBinarySerializerTests : IDisposable
{
    readonly GameDriver _game = new();

    public LevelBinarySerializerTests() => _game.App.Catalogue.RegisterTemplate("Board/Lamp.prefab", static () =>
    {
        var lamp = new Lamp();
        lamp.Object.Add(new SceneObject("Arm")).Add(new SceneObject("Hook"));
        return lamp;
    });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnObjectTreeIsRestored()
    {
        var root = _game.App.World.Add(new SceneObject("Root"));
        root.Transform.Position = new(1, 2, 3);
        root.Transform.Euler = new(0, 90, 0);
        root.Transform.LocalScale = new(2);
        var lamp = _game.App.Catalogue.Make("Board/Lamp.prefab", root);
        lamp.Name = "Left lamp";
        lamp.Transform.Position = new(4, 0, -5.25f);
        var ring = lamp.FindNamed("Hook")!.Add(_game.App.Catalogue.Make("Board/Lamp.prefab"));
        ring.Transform.LocalScale = new(1, 1, -1);
        var upright = root.Add(new SceneObject("Upright"));
        (upright.Transform.Position, upright.Transform.Rotation) = (new(0, 0.375f, 0), Quaternion.Identity);
        root.Add(new SceneObject("Hidden") { Active = false });

        var copy = Read(Write(root));

        Assert.Equal(Describe(root), Describe(copy));
        Assert.NotNull(copy.Children[0].Get<Lamp>());
    }

    [Fact]
    public void DefaultValuesAreNotStored()
    {
        var bytes = Write(_game.App.World.Add(new SceneObject("A")));
        string[] expected =
        [
            "06-00",                        // the number of sections, each of which starts with its own number
            "00-00-01-00",                  // one object
            "01-00-00-00-00-00-FF-FF",      // no templates; the object has the template -1
            "02-00",                        // objects without a template, which need no data
            "03-00-01-41",                  // a name of one letter, "A"
            "04-00-FF-FF-00",               // the parent -1, and no path from there
            "05-00-00-00-00-00-00-00",      // the position; sections for rotation and scale are missing
        ];
        Assert.Equal(string.Join('-', expected), BitConverter.ToString(bytes));
    }

    [Fact]
    public void DataThatCouldNotBeRestoredIsRejected()
    {
        var root = _game.App.World.Add(new SceneObject());
        root.Transform.Position = new(400, 0, 0);       // more than 16 bits hold in hundredths
        Assert.Throws<InvalidDataException>(() => Write(root));
    }

    [Theory]
    [InlineData(0.125f, 12)]        // halves are rounded to the even number
    [InlineData(0.375f, 38)]
    [InlineData(-327.68f, -32768)]
    public void LengthsAreHundredths(float length, short stored)
    {
        using var stream = new MemoryStream();
        new Vector2Data(new Vector2(length, 0)).SaveData(new BinaryWriter(stream));
        Assert.Equal(stored, BitConverter.ToInt16(stream.ToArray()));
    }

    [Fact]
    public void ColoursHaveRedInTheLowestByte()
    {
        using var stream = new MemoryStream();
        new ColorData(new Color(1, 0.5f, 0, 0.2f)).SaveData(new BinaryWriter(stream));
        Assert.Equal([255, 128, 0, 51], stream.ToArray());
        stream.Position = 0;
        Assert.Equal(new Color(1, 128 / 255f, 0, 0.2f), new ColorData(new BinaryReader(stream)).Color);
    }

    static byte[] Write(SceneObject root)
    {
        var serializer = new LevelBinarySerializer();
        serializer.GetData(root);
        using var stream = new MemoryStream();
        serializer.SaveData(new BinaryWriter(stream));
        return stream.ToArray();
    }

    SceneObject Read(byte[] bytes)
    {
        var serializer = new LevelBinarySerializer();
        serializer.LoadData(new BinaryReader(new MemoryStream(bytes)));
        var making = serializer.ApplyData();
        _game.RunUntil(() => making.IsCompleted, atMostSeconds: 1);
        return making.GetAwaiter().GetResult()!;
    }

    static string[] Describe(SceneObject root) =>
        [.. All(root).Select(static sceneObject => $"{sceneObject.Path} {Rounded(sceneObject.Transform.Position)} {Rounded(sceneObject.Transform.Up)} {Rounded(sceneObject.Transform.Forward)} {Rounded(sceneObject.Transform.LocalScale)}")];

    static IEnumerable<SceneObject> All(SceneObject sceneObject) => sceneObject.Active ? [sceneObject, .. sceneObject.Children.SelectMany(All)] : [];

    /// <summary>Returns the vector plus 10 on each axis, as tiny negative numbers would be written as "-0.0".</summary>
    static string Rounded(Vector3 value) => $"{value.X + 10:0.0} {value.Y + 10:0.0} {value.Z + 10:0.0}";

    sealed class Lamp : Component;
}
