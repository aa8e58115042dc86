using System.Numerics;
using Driver;
using Engine;
using Engine.Assets;

namespace EngineTests.Assets;

public class CatalogueTests
{
    [Fact]
    public async Task AttributesGiveKeysToTemplatesAndSharedDataAssets()
    {
        using var game = new GameDriver();
        var catalogue = game.App.Catalogue;
        catalogue.Register(typeof(CatalogueTests).Assembly);
        // Registering an assembly again must change nothing.
        catalogue.Register(typeof(CatalogueTests).Assembly);

        var lamp = catalogue.Make<Lamp>("Test/Lamp 1.prefab");
        var other = catalogue.Make<Lamp>("Test/Lamp 1.prefab", lamp.Object);
        Assert.NotSame(lamp, other);
        Assert.Equal(("Lamp 1", 1), (lamp.Object.Name, lamp.Created));
        Assert.Same(lamp.Object, other.Object.Parent);
        Assert.Equal(7, catalogue.Make<Lamp>("Test/BrightLamp").Power);

        catalogue.Release(lamp.Object);
        Assert.True(other.IsGone());

        var tuning = await catalogue.Load<Tuning>("Test/Tuning.asset");
        tuning.Value = 5;
        catalogue.Load<Tuning>("Test/Tuning.asset").Release();      // keeps the shared object
        Assert.Equal(5, catalogue.Load<Tuning>("Test/Tuning.asset").Result!.Value);
        Assert.Same(tuning, Assert.Single(catalogue.AllOf<Tuning>()));
    }

    [Fact]
    public void AnInstanceUnderAnInactiveParentIsInitialisedOnceItMovesToAnActiveOne()
    {
        using var game = new GameDriver();
        game.App.Catalogue.RegisterTemplate("Lamp", () => new Lamp());
        var hidden = game.App.World.Add(new SceneObject("hidden") { Active = false });
        var shown = game.App.World.Add(new SceneObject("shown"));

        var lamp = game.App.Catalogue.Make<Lamp>("Lamp", hidden);
        game.Step();
        Assert.Equal(0, lamp.Created);
        lamp.Object.SetParent(shown, keepPose: false);
        Assert.Equal(1, lamp.Created);
    }

    [Fact]
    public void AnInstanceHasItsPositionBeforeItsFirstCallback()
    {
        using var game = new GameDriver();
        game.App.Catalogue.RegisterTemplate("Lamp", () => new Lamp());
        var parent = game.App.World.Add(new SceneObject("parent"));
        parent.Transform.Position = new(10, 0, 0);
        var lamp = game.App.Catalogue.Make("Lamp", parent, new Vector3(1, 2, 3), Quaternion.Identity).Get<Lamp>()!;
        Assert.Equal(new Vector3(1, 2, 3), lamp.CreatedAt);
    }

    [Fact]
    public async Task AFailedLoadNamesTheKeyAndTheReason()
    {
        using var game = new GameDriver();
        var catalogue = game.App.Catalogue;
        catalogue.Register(typeof(CatalogueTests).Assembly);
        catalogue.RegisterTemplate("Broken", () => throw new InvalidOperationException("no bulb"));

        (Action Call, string[] Words)[] cases =
        [
            (() => catalogue.Make("Nothing"), ["Nothing"]),
            (() => catalogue.Make("Broken"), ["Broken", "no bulb", nameof(CatalogueTests)]),
            (() => catalogue.Make("Test/NeedsPower"), ["Test/NeedsPower", nameof(NeedsPower), "constructor without arguments"]),
            (() => catalogue.Make<NeedsPower>("Test/BrightLamp"), ["Test/BrightLamp", nameof(NeedsPower)]),
            (() => catalogue.Make("Test/Tuning.asset"), ["Test/Tuning.asset", "not a template"]),
            (() => catalogue.RegisterTemplate("Test/BrightLamp", () => new Lamp()), ["Test/BrightLamp", "twice", nameof(Lamp), nameof(CatalogueTests)]),
        ];
        foreach (var (call, words) in cases)
        {
            var error = Assert.ThrowsAny<Exception>(call);
            Assert.All(words, word => Assert.Contains(word, error.Message));
        }

        var handle = catalogue.Load<Tuning>("Nothing");
        Assert.False(handle.Succeeded);
        await Assert.ThrowsAsync<KeyNotFoundException>(async () => await handle);
        Assert.Empty(game.App.World.Roots);
    }

    [Fact]
    public void ANewSceneReplacesAllObjectsExceptSurvivingOnes()
    {
        using var game = new GameDriver();
        game.App.Catalogue.RegisterTemplate("Scenes/Game", () => new Lamp());
        var old = game.App.World.Add(new SceneObject("old"));
        var music = game.App.World.Add(new SceneObject("music") { SurvivesScenes = true });

        var loading = game.App.LoadScene("Scenes/Game");
        Assert.False(old.IsGone());
        game.Step();
        Assert.True(loading.IsCompletedSuccessfully && old.IsGone());
        Assert.Equal(["music", "Game"], game.App.World.Roots.Select(root => root.Name));

        loading = game.App.LoadScene("Scenes/Missing");
        game.Step();
        Assert.True(loading.IsFaulted);
        Assert.Equal(2, game.App.World.Roots.Count);
    }

    [Fact]
    public void ReferencesAreEqualByClassAndKey()
    {
        using var game = new GameDriver();
        game.App.Catalogue.RegisterAsset("tuning", () => new Tuning());
        var reference = new AssetReference<Tuning>("tuning");
        Assert.NotNull(reference.Load().Result);
        Assert.Equal(new AssetReference<Tuning>("tuning"), reference);
        Assert.NotEqual<AssetReference>(new AssetReference<Lamp>("tuning"), reference);
        Assert.NotEqual(new AssetReference<Tuning>("other"), reference);
        Assert.True(new AssetReference("").IsEmpty);
    }

    [Theory]
    [InlineData("../secret.txt")]
    [InlineData("levels/../../secret.txt")]
    [InlineData("/etc/hostname")]
    [InlineData("../content-of-others/a.txt")]      // begins with the same characters as the folder's path
    public void ContentIsReadByKeyAndNeverFromOutsideTheFolder(string outside)
    {
        var folder = Directory.CreateTempSubdirectory("fletch-test-");
        Directory.CreateDirectory(Path.Combine(folder.FullName, "content/levels"));
        File.WriteAllText(Path.Combine(folder.FullName, "content/levels/b.json"), "two");
        File.WriteAllText(Path.Combine(folder.FullName, "content/levels/a.json"), "one");
        var content = new ContentFolder(Path.Combine(folder.FullName, "content"));

        Assert.Equal(["levels/a.json", "levels/b.json"], content.List("levels", ".json"));
        Assert.Equal("two", content.ReadText("levels/b.json"));
        Assert.Empty(content.List("sounds"));
        Assert.Throws<ArgumentException>(() => content.ReadText(outside));
        Assert.Throws<ArgumentException>(() => content.Has(outside));
        folder.Delete(recursive: true);
    }

    [Template("Test/Lamp 1.prefab")]
    sealed class Lamp : Component
    {
        public int Power { get; init; }
        public int Created { get; private set; }
        public Vector3 CreatedAt { get; private set; }

        [Template("Test/BrightLamp")]
        static Lamp Bright() => new() { Power = 7 };

        protected override void OnCreated()
        {
            Created++;
            CreatedAt = Transform.Position;
        }
    }

    [Template("Test/NeedsPower")]
    sealed class NeedsPower(int power) : Component
    {
        public int Power { get; } = power;
    }

    sealed class Tuning
    {
        public int Value { get; set; }

        [Asset("Test/Tuning.asset")]
        static Tuning Make() => new();
    }
}
