namespace Engine.Interface;

/// <summary>Copies the appearance of interface elements.</summary>
public static class LooksCopy
{
    /// <summary>
    /// Copies the visible parts of an object and its children, and places the copy in the new parent as the original is placed in
    /// its own. The copy has no behaviour, and the pointer doesn't hit it.
    /// </summary>
    public static SceneObject CopyLooks(this SceneObject original, SceneObject parent) => parent.Add(Copy(original));

    static SceneObject Copy(SceneObject original)
    {
        var copy = new SceneObject(original.Name, rect: true) { Active = original.Active };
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
