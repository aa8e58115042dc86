using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>Makes a level of every file in the levels' folder: "duck.json" is "duck".</summary>
public static class LevelAssets
{
    const string Folder = "levels";

    /// <summary>A level is an object that is read and never put into the scene.</summary>
    public static void Register(Catalogue catalogue)
    {
        foreach (var file in App.Current.Content.List(Folder, ".json"))
            catalogue.RegisterAsset(Path.GetFileNameWithoutExtension(file), () => Read(file));
    }

    static SceneObject Read(string file) => new JsonGameLevelData { jsonString = App.Current.Content.ReadText(file) }.Object;
}
