using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>
/// Registers each file in the levels folder as a level asset. The key is the file's name without its ending: "duck" for
/// "duck.json".
/// </summary>
public static class LevelAssets
{
    const string Folder = "levels";

    /// <summary>
    /// Registers the levels. Each asset is an object that only carries the level's text and is never added to a scene.
    /// </summary>
    public static void Register(Catalogue catalogue)
    {
        foreach (var file in App.Current.Content.List(Folder, ".json"))
            catalogue.RegisterAsset(Path.GetFileNameWithoutExtension(file), () => Read(file));
    }

    static SceneObject Read(string file) => new JsonGameLevelData { jsonString = App.Current.Content.ReadText(file) }.Object;
}
