using Engine;

namespace Kesh.Infrastructure.Tools;

/// <summary>
/// Destroys objects. The safe methods accept null and objects that are already destroyed; the others throw an exception.
/// </summary>
public static class EngineExtensions
{
    public static void DestroyObject(this SceneObject obj) => obj.Destroy();

    public static void Destroy(SceneObject? obj)
    {
        if (obj.IsGone())
            throw new ArgumentNullException(nameof(obj));
        obj.DestroyObject();
    }

    public static void SafeDestroy(this SceneObject? obj)
    {
        if (!obj.IsGone())
            obj.DestroyObject();
    }

    public static void DestroySceneObject(this Component component)
    {
        if (component.IsGone())
            throw new ArgumentNullException(nameof(component));
        Destroy(component.Object);
    }

    public static void SafeDestroySceneObject(this Component? component)
    {
        if (!component.IsGone())
            component.DestroySceneObject();
    }
}
