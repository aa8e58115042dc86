using Engine;
using Engine.Tasks;

namespace LevelEditor;

/// <summary>Leads into another scene as soon as it is there itself.</summary>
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
