using Engine;

namespace LevelEditor;

public static class Utils
{
    /// <summary>Destroys all children of the container, beginning with the last.</summary>
    public static void CleanContainer(Transform container)
    {
        for (var i = container.Object.Children.Count - 1; i >= 0; i--)
            container.Object.Children[i].Destroy();
    }
}
