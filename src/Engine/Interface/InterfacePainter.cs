using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws all canvases of the interface over the world.</summary>
sealed class InterfacePainter(CanvasStack canvases)
{
    /// <summary>An empty rectangle. Its union with another one is that other one.</summary>
    static readonly SKRect EmptyExtent = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    /// <summary>The tolerance for rounding errors at the edges of the window, in pixels.</summary>
    const float EdgeTolerance = 0.1f;

    /// <summary>The share of its size by which a control grows when the pointer is over it.</summary>
    const float GrowthShare = 0.01f;

    /// <summary>
    /// The canvas units that a control also gains at each end of its longer side when the pointer is over it. So small controls
    /// grow visibly, too.
    /// </summary>
    const float GrowthAtEnds = 3;

    readonly SKPaint _fading = new();
    SKCanvas _canvas = null!;

    /// <summary>The object that hides everything drawn before it; null once it has been reached.</summary>
    SceneObject? _cover;

    /// <summary>The object that filled the window in the last picture; null if the world was visible.</summary>
    public SceneObject? Backdrop { get; private set; }

    public void Draw(SKCanvas canvas)
    {
        _canvas = canvas;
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
            if (layers[i].AlphaAbove >= 1 && FindCoverIn(layers[i].Object) is { } cover)
                return cover;
        return null;
    }

    /// <summary>Draws the object with its children.</summary>
    /// <param name="visible">The part of the window in which the object can be visible.</param>
    /// <param name="alpha">The product of the alpha values of all groups above.</param>
    void DrawTree(SceneObject sceneObject, SKRect visible, float alpha)
    {
        // Before the cover is reached, only the objects that contain it are entered. It hides the others.
        if (_cover != null && !_cover.IsWithin(sceneObject))
            return;
        if (_cover == sceneObject)
            _cover = null;
        if (sceneObject.Get<CanvasGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        var saved = _canvas.SaveCount;
        if (sceneObject.Get<Control>() is { Growth: > 0, Interactable: true } control)
        {
            Enlarge(control);
            // The places of the control and its children don't include the growth, so the area that they are compared with mustn't either.
            visible = _canvas.LocalClipBounds;
        }
        var extent = EmptyExtent;
        // A single shape is faded by its colour. Several shapes are drawn into a layer that is faded as a whole. Otherwise the
        // lower ones would be visible through the upper ones.
        if (alpha < 1 && CountShapes(sceneObject, ref extent) > 1)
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
    }

    /// <summary>Scales the canvas around the middle of the control. The caller restores it.</summary>
    void Enlarge(Control control)
    {
        var place = new PlacedRect(control.Rect).Bounds(around: 0);
        var longerSide = MathF.Max(place.Width, place.Height);
        var fullGrowth = GrowthShare + 2 * GrowthAtEnds * Canvas.PixelsPerUnit / longerSide;
        var scale = 1 + control.Growth * fullGrowth;
        _canvas.Save();
        _canvas.Scale(scale, scale, place.MidX, place.MidY);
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

    /// <summary>Draws the part of the content that the mask shows.</summary>
    void DrawMasked(SceneObject sceneObject, Mask mask, SKRect visible, float alpha)
    {
        var placed = new PlacedRect(sceneObject.Rect);
        visible.Intersect(placed.Bounds(around: 0));
        if (visible.IsEmpty)
            return;
        var saved = _canvas.Save();
        var windowMatrix = _canvas.TotalMatrix;
        _canvas.Concat(placed.Matrix);
        mask.Clip(_canvas, placed.Size);
        _canvas.SetMatrix(windowMatrix);
        // A soft mask fades the edges of the finished content, so this needs a layer of its own.
        if (mask.IsSoft)
            SaveLayer(visible, alpha: 1);
        DrawContent(sceneObject, visible, alpha);
        if (mask.IsSoft)
        {
            _canvas.Concat(placed.Matrix);
            mask.Soften(_canvas, placed.Size);
        }
        _canvas.RestoreToCount(saved);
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

    /// <summary>Returns the object or its uppermost descendant that fills the window and is opaque, or null.</summary>
    static SceneObject? FindCoverIn(SceneObject sceneObject)
    {
        if (sceneObject.Get<CanvasGroup>() is { Enabled: true, Alpha: < 1 } || sceneObject.Get<Mask>() is { Enabled: true })
            return null;
        // The children needn't be searched either, as they are hardly ever larger than their parent.
        if (!FillsWindow(sceneObject.Rect))
            return null;
        for (var i = sceneObject.ChildList.Count - 1; i >= 0; i--)
            if (CanvasStack.IsDrawnWithParent(sceneObject.ChildList[i]) && FindCoverIn(sceneObject.ChildList[i]) is { } cover)
                return cover;
        foreach (var component in sceneObject.ComponentList)
            if (component is Graphic { Enabled: true, IsOpaque: true })
                return sceneObject;
        return null;
    }

    static bool FillsWindow(RectTransform rect) =>
        new PlacedRect(rect).Bounds(around: EdgeTolerance).Contains(SKRect.Create(Display.Width, Display.Height));

    /// <summary>
    /// Counts the shapes of the object and its children, and adds their bounding boxes to the extent. A graphic of several shapes
    /// counts as two.
    /// </summary>
    static int CountShapes(SceneObject sceneObject, ref SKRect extent)
    {
        var count = 0;
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Graphic { Enabled: true } graphic)
                continue;
            count += graphic.IsOneShape ? 1 : 2;
            extent.Union(new PlacedRect(graphic.Rect).Bounds(graphic.Reach));
        }
        foreach (var child in sceneObject.ChildList)
            if (CanvasStack.IsDrawnWithParent(child))
                count += CountShapes(child, ref extent);
        return count;
    }
}
