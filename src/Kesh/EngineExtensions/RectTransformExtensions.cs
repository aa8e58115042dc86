using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;

namespace Kesh.EngineExtensions;

public static class RectTransformExtensions
{
    /// <summary>The squared size below which a renderer shows nothing.</summary>
    const float MinSizeSquared = 1e-10f;

    /// <summary>
    /// Gives the rectangle the same place and shape as another one. The position depends on anchors and pivot, so it is set after
    /// them.
    /// </summary>
    public static void SetIdenticalTransformParameters(this RectTransform target, RectTransform source)
    {
        target.AnchorMin = source.AnchorMin;
        target.AnchorMax = source.AnchorMax;
        target.Pivot = source.Pivot;
        target.Position = source.Position;
        target.SizeDelta = source.SizeDelta;
        target.LocalRotation = source.LocalRotation;
        target.LocalScale = source.LocalScale;
    }

    /// <summary>Returns the object and all its descendants that have the tag, including inactive ones.</summary>
    public static IEnumerable<SceneObject> FindObjectsWithTag(this SceneObject sceneObject, string tag)
    {
        var transforms = new List<Transform> { sceneObject.Transform };
        sceneObject.Transform.GetAllChildren(transforms);
        return transforms.Select(transform => transform.Object).Where(candidate => candidate.Tag == tag);
    }

    public static T[] FindComponentsOnObjectsWithTag<T>(this SceneObject sceneObject, string tag) where T : class =>
        [.. sceneObject.FindObjectsWithTag(tag).Select(tagged => tagged.Get<T>()).OfType<T>()];

    /// <summary>
    /// Fits the rectangle to what the renderers cover in the window. Deactivates it if the camera sees none of them.
    /// </summary>
    public static void FitToRenderers(this RectTransform? target, IReadOnlyCollection<Drawable?>? renderers, Camera? cam, Canvas? canvas)
    {
        if (target is null || renderers is null or { Count: 0 } || cam.IsGone() || canvas.IsGone())
            return;
        var visible = Box.Empty;
        var corners = new List<Vector3>(8);
        foreach (var renderer in renderers)
        {
            if (renderer.IsGone() || renderer.Bounds.IsEmpty || renderer.Bounds.Size.LengthSquared() < MinSizeSquared)
                continue;
            GetBoundsCorners(renderer.Bounds, corners);
            foreach (var corner in corners)
                if (cam.WorldToWindow(corner) is { Z: >= 0 } point)
                    visible = visible.With(point);
        }
        if (visible.IsEmpty)
        {
            target.Object.Active = false;
            return;
        }
        var lower = canvas.Rect.FromWindow(new(visible.Min.X, visible.Min.Y));
        var upper = canvas.Rect.FromWindow(new(visible.Max.X, visible.Max.Y));
        target.AnchorMax = target.AnchorMin = new(0.5f);
        target.SizeDelta = Vector2.Max(Vector2.Zero, upper - lower);
        target.AnchoredPosition = (lower + upper) / 2;
    }

    /// <summary>Fills the list with the eight corners of the box. Their x changes first and their z last.</summary>
    public static void GetBoundsCorners(Box bounds, List<Vector3> outCorners8)
    {
        outCorners8.Clear();
        foreach (var z in (ReadOnlySpan<float>)[bounds.Min.Z, bounds.Max.Z])
            foreach (var y in (ReadOnlySpan<float>)[bounds.Min.Y, bounds.Max.Y])
                foreach (var x in (ReadOnlySpan<float>)[bounds.Min.X, bounds.Max.X])
                    outCorners8.Add(new(x, y, z));
    }
}
