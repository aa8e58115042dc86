namespace Engine.Interface;

/// <summary>Copies live elements of the interface.</summary>
public static class LooksCopy
{
    /// <summary>
    /// A copy of what is drawn, here and below, placed in the new parent as the original is in its own. Nothing in it
    /// behaves or takes the pointer: that is the original's part.
    /// </summary>
    public static SceneObject CopyLooks(this SceneObject original, SceneObject parent) => parent.Add(Copy(original));

    static SceneObject Copy(SceneObject original)
    {
        var copy = new SceneObject(original.Name, rect: true) { Active = original.Active, Layer = original.Layer };
        copy.Rect.TakePlaceOf(original.Rect);
        foreach (var component in original.ComponentList)
            if (component is Graphic or Mask or CanvasGroup)
                copy.Add((UiComponent)component.Copy()).TakesRays = false;
        foreach (var child in original.ChildList)
            if (child.Transform is RectTransform)
                copy.Add(Copy(child));
        return copy;
    }
}
