using Engine;
using Engine.Tasks;

namespace LevelEditor;

/// <summary>Loads the scene at <see cref="scenePath"/> when it is added to the current one.</summary>
public sealed class EditorAppRunner : Component
{
    public string scenePath { get; init; } = "";

    /// <summary>Loads another scene in place of the current one.</summary>
    public static void LoadScene(string path) => App.Current.World.Add(new EditorAppRunner { scenePath = path });

    protected override void OnStarted()
    {
        if (scenePath.Length == 0)
            Log.Error("Scene path is empty!");
        else
            App.Current.LoadScene(scenePath).Forget();
        Object.Destroy();
    }
}
