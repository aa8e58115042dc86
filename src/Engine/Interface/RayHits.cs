using System.Numerics;

namespace Engine.Interface;

/// <summary>Finds the objects that the pointer can hit at a point of the window, from front to back.</summary>
static class RayHits
{
    public static void Find(CanvasStack canvases, Vector2 windowPoint, List<SceneObject> into)
    {
        var layers = canvases.GetLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
            if (IsReachable(layers[i]))
                FindIn(layers[i].Object, windowPoint, into);
    }

    static bool IsReachable(Canvas layer)
    {
        for (var above = layer.Object.Parent; above != null; above = above.Parent)
            if (above.Get<Canvas>() is { Enabled: false } or { TakesInput: false } || above.Get<CanvasGroup>() is { Enabled: true, BlocksRays: false })
                return false;
        return true;
    }

    static void FindIn(SceneObject sceneObject, Vector2 windowPoint, List<SceneObject> into)
    {
        var takesRays = false;
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not UiComponent { Enabled: true } element)
                continue;
            if (!LetsRaysIn(element, windowPoint))
                return;
            takesRays |= element.TakesRays && !element.LetsThrough(windowPoint);
        }
        for (var i = sceneObject.ChildList.Count - 1; i >= 0; i--)
            if (CanvasStack.IsDrawnWithParent(sceneObject.ChildList[i]))
                FindIn(sceneObject.ChildList[i], windowPoint, into);
        if (takesRays && sceneObject.Rect.Contains(windowPoint))
            into.Add(sceneObject);
    }

    static bool LetsRaysIn(UiComponent element, Vector2 windowPoint) => element switch
    {
        // Rays pass a group that doesn't block them, and hit nothing in it.
        CanvasGroup group => group.BlocksRays,
        Canvas canvas => canvas.TakesInput,
        Mask mask => mask.Rect.Contains(windowPoint),
        _ => true,
    };
}
