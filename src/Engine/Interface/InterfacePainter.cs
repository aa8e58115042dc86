using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws all canvases of the interface over the world.</summary>
sealed class InterfacePainter(CanvasStack canvases)
{
    /// <summary>An empty rectangle. Its union with another one is that other one.</summary>
    static readonly SKRect EmptyExtent = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    /// <summary>The tolerance for rounding errors at the edges of the window, in pixels.</summary>
    const float EdgeTolerance = 0.1f;

    /// <summary>
    /// How much a control grows when the pointer is over it: by a share of its size, and by canvas
    /// units on both sides of its longer dimension.
    /// </summary>
    const float GrowthShare = 0.01f, GrowthEdge = 3;

    readonly SKPaint _fading = new();
    SKCanvas _canvas = null!;

    /// <summary>The matrix from window pixels to the canvas. It enlarges a control that the pointer is over.</summary>
    SKMatrix _windowMatrix;

    /// <summary>The object that covers everything drawn before it; null once it has been reached.</summary>
    SceneObject? _cover;

    /// <summary>The object that filled the window in the last picture; null if the world was visible.</summary>
    public SceneObject? Backdrop { get; private set; }

    public void Draw(SKCanvas canvas)
    {
        _canvas = canvas;
        _windowMatrix = canvas.TotalMatrix;
        _cover = Backdrop = FindCover();
        foreach (var layer in canvases.GetLayers())
        {
            layer.BeginDrawing();
            DrawTree(layer.Object, canvas.DeviceClipBounds, layer.AlphaAbove);
            layer.EndDrawing();
        }
    }

    /// <summary>Whether an opaque element fills the window, so that nothing behind the interface needs to be drawn.</summary>
    public bool HidesWorld() => FindCover() != null;

    /// <summary>Returns the uppermost object that fills the window and is opaque, or null.</summary>
    SceneObject? FindCover()
    {
        var layers = canvases.GetLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
            if (layers[i].AlphaAbove >= 1 && FindCover(layers[i].Object) is { } cover)
                return cover;
        return null;
    }

    /// <param name="sceneObject">The object to draw, including its children.</param>
    /// <param name="visible">The part of the window in which the object can be visible.</param>
    /// <param name="alpha">The product of the alpha values of all groups above.</param>
    void DrawTree(SceneObject sceneObject, SKRect visible, float alpha)
    {
        // Skips the trees that are drawn before the cover, as it hides them.
        if (_cover != null && !_cover.IsBelow(sceneObject))
            return;
        if (_cover == sceneObject)
            _cover = null;
        if (sceneObject.Get<CanvasGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        var (saved, windowMatrix) = (_canvas.SaveCount, _windowMatrix);
        if (sceneObject.Get<Control>() is { Growth: > 0, Interactable: true } control)
            Enlarge(control);
        if (alpha < 1 && !CanFadeByItself(sceneObject, out var extent))
        {
            extent.Intersect(visible);
            SaveLayer(extent, alpha);
            alpha = 1;
        }
        if (sceneObject.Get<Mask>() is { Enabled: true } mask)
            DrawMasked(sceneObject, mask, visible, alpha);
        else
            DrawContent(sceneObject, visible, alpha);
        _canvas.RestoreToCount(saved);
        _windowMatrix = windowMatrix;
    }

    void Enlarge(Control control)
    {
        var place = new PlacedRect(control.Rect).Bounds(around: 0);
        var scale = 1 + control.Growth * (GrowthShare + 2 * GrowthEdge * Canvas.PixelsPerUnit / MathF.Max(place.Width, place.Height));
        _canvas.Save();
        _canvas.Scale(scale, scale, place.MidX, place.MidY);
        _windowMatrix = _canvas.TotalMatrix;
    }

    void DrawContent(SceneObject sceneObject, SKRect visible, float alpha)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is Graphic { Enabled: true } graphic)
                Draw(graphic, visible, alpha);
        foreach (var child in sceneObject.ChildList)
            if (CanvasStack.IsDrawnWithParent(child))
                DrawTree(child, visible, alpha);
    }

    /// <summary>
    /// Draws the content within the mask. The caller must restore the canvas, which removes the clip and draws a soft mask's layer.
    /// </summary>
    void DrawMasked(SceneObject sceneObject, Mask mask, SKRect visible, float alpha)
    {
        var placed = new PlacedRect(sceneObject.Rect);
        visible.Intersect(placed.Bounds(mask.Opening(placed.Size)));
        if (visible.IsEmpty)
            return;
        _canvas.Save();
        _canvas.Concat(placed.Matrix);
        mask.Clip(_canvas, placed.Size);
        _canvas.SetMatrix(_windowMatrix);
        if (mask.IsSoft)
            SaveLayer(visible, alpha: 1);
        DrawContent(sceneObject, visible, alpha);
        if (!mask.IsSoft)
            return;
        _canvas.Concat(placed.Matrix);
        mask.Soften(_canvas, placed.Size);
    }

    void Draw(Graphic graphic, SKRect visible, float alpha)
    {
        var placed = new PlacedRect(graphic.Rect);
        graphic.DrawnAt = placed.Bounds(graphic.Reach);
        if (!graphic.DrawnAt.IntersectsWith(visible))
            return;
        var saved = _canvas.Save();
        try
        {
            _canvas.Concat(placed.Matrix);
            graphic.Draw(_canvas, placed.Size, alpha);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{graphic.Object.Path} ({graphic.GetType().Name}.{nameof(Graphic.Draw)})");
        }
        _canvas.RestoreToCount(saved);
    }

    void SaveLayer(SKRect extent, float alpha)
    {
        _fading.Color = Color.White.WithAlpha(alpha);
        _canvas.SaveLayer(extent, _fading);
    }

    static SceneObject? FindCover(SceneObject sceneObject)
    {
        // Children of smaller objects aren't searched, as they are hardly ever larger than their parent.
        if (sceneObject.Get<CanvasGroup>() is { Enabled: true, Alpha: < 1 } || sceneObject.Get<Mask>() is { Enabled: true } || !FillsWindow(sceneObject.Rect))
            return null;
        for (var i = sceneObject.ChildList.Count - 1; i >= 0; i--)
            if (CanvasStack.IsDrawnWithParent(sceneObject.ChildList[i]) && FindCover(sceneObject.ChildList[i]) is { } cover)
                return cover;
        foreach (var component in sceneObject.ComponentList)
            if (component is Graphic { Enabled: true, IsOpaque: true })
                return sceneObject;
        return null;
    }

    static bool FillsWindow(RectTransform rect) =>
        new PlacedRect(rect).Bounds(around: EdgeTolerance).Contains(SKRect.Create(Display.Width, Display.Height));

    /// <summary>
    /// Whether the tree has at most one shape, which can be faded by its colour. With more, the lower ones would be visible
    /// through the upper ones; they need a layer, which takes longer to draw.
    /// </summary>
    static bool CanFadeByItself(SceneObject sceneObject, out SKRect extent)
    {
        extent = EmptyExtent;
        return CountShapes(sceneObject, ref extent) <= 1;
    }

    static int CountShapes(SceneObject sceneObject, ref SKRect extent)
    {
        var count = 0;
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Graphic { Enabled: true } graphic)
                continue;
            // 2 stands for any larger number.
            count += graphic.IsOneShape ? 1 : 2;
            extent.Union(new PlacedRect(graphic.Rect).Bounds(graphic.Reach));
        }
        foreach (var child in sceneObject.ChildList)
            if (CanvasStack.IsDrawnWithParent(child))
                count += CountShapes(child, ref extent);
        return count;
    }
}
