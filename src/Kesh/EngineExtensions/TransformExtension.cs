using Engine;

namespace Kesh.EngineExtensions;

public static class TransformExtension
{
    const string InstanceSuffix = "(Clone)";

    /// <summary>Adds all descendants to the list, each parent before its own children.</summary>
    public static void GetAllChildren(this Transform transform, List<Transform> children)
    {
        foreach (var child in transform.Object.Children)
        {
            children.Add(child.Transform);
            child.Transform.GetAllChildren(children);
        }
    }

    public static void RemoveChildren(this Transform transform)
    {
        foreach (var child in transform.Object.Children.ToArray())
            child.Destroy();
    }

    /// <summary>Does the same as <see cref="RemoveChildren"/>: objects are always destroyed immediately.</summary>
    public static void RemoveChildrenImmediate(this Transform transform) => transform.RemoveChildren();

    /// <summary>Sets the layer of the object and of all its descendants.</summary>
    public static void SetLayer(this Transform transform, int layer)
    {
        transform.Object.Layer = layer;
        foreach (var child in transform.Object.Children)
            child.Transform.SetLayer(layer);
    }

    /// <summary>
    /// Adds the transform and all its descendants to the dictionary by their names. Of several with the same name, the one
    /// closest to the top is added.
    /// </summary>
    public static void FillChildrenNames(this Transform transform, Dictionary<string, Transform> dictionary)
    {
        var next = new Queue<SceneObject>([transform.Object]);
        while (next.TryDequeue(out var current))
        {
            dictionary.TryAdd(current.Name, current.Transform);
            foreach (var child in current.Children)
                next.Enqueue(child);
        }
    }

    /// <summary>
    /// The names from the root to this object, as in "Canvas/Panel/Button", without the "(Clone)" in the parents' names.
    /// </summary>
    public static string GetFullPath(this Transform transform)
    {
        var path = transform.Object.Name;
        for (var parent = transform.Object.Parent; parent != null; parent = parent.Parent)
            path = $"{parent.Name.Replace(InstanceSuffix, "")}/{path}";
        return path;
    }

    public static void ApplyTransformData(this Transform transform, TransformData data) => data.ApplyToTransform(transform);
}
