using Engine;
using Engine.Tasks;

namespace LevelEditor;

/// <summary>Loads the scene at <see cref="scenePath"/> when it is added to the current one.</summary>
public sealed class EditorAppRunner : Component
{
    public string scenePath { get; init; } = "";

    protected override void OnStarted()
    {
        if (scenePath.Length == 0)
            Log.Error("Scene path is empty!");
        else
            App.Current.LoadScene(scenePath).Forget();
        Object.Destroy();
    }
}
