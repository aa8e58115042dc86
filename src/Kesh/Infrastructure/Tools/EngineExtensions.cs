using Engine;

namespace Kesh.Infrastructure.Tools;

/// <summary>
/// Destroys objects, or the objects of components. The safe methods ignore null and destroyed objects. The game itself calls
/// <see cref="SceneObject.Destroy"/>.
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
