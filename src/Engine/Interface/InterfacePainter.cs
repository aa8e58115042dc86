using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws all canvases of the interface over the world.</summary>
sealed class InterfacePainter(CanvasStack canvases)
{
    /// <summary>Joined with any other extent it gives the other one.</summary>
    static readonly SKRect Nowhere = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    /// <summary>What calculation may leave free at an edge. No pixel is as small.</summary>
    const float LeastPixels = 0.1f;

    /// <summary>How much larger a control is that has come up to the pointer: a share of it, and canvas units on either side of its longer ones.</summary>
    const float RisenShare = 0.01f, RisenEdge = 3;

    readonly SKPaint _fading = new();
    SKCanvas _canvas = null!;
    SKMatrix _window;

    /// <summary>What hides all that would be drawn before it; none from there on.</summary>
    SceneObject? _cover;

    /// <summary>What filled the window in the last picture; none if the world could be seen.</summary>
    public SceneObject? Backdrop { get; private set; }

    public void Draw(SKCanvas canvas)
    {
        _canvas = canvas;
        _window = canvas.TotalMatrix;
        _cover = Backdrop = FindCover();
        foreach (var layer in canvases.GetLayers())
        {
            layer.BeginDrawing();
            DrawTree(layer.Object, canvas.DeviceClipBounds, layer.AlphaAbove);
            layer.EndDrawing();
        }
    }

    /// <summary>Whether a screen fills the window, so that nothing behind the interface needs to be drawn.</summary>
    public bool HidesWorld() => FindCover() != null;

    /// <summary>The uppermost one that fills the window.</summary>
    SceneObject? FindCover()
    {
        var layers = canvases.GetLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
            if (layers[i].AlphaAbove >= 1 && FindCover(layers[i].Object) is { } cover)
                return cover;
        return null;
    }

    /// <param name="scene">The object to draw, and all below it.</param>
    /// <param name="visible">What of the window can be seen of it.</param>
    /// <param name="alpha">What the groups above leave of it.</param>
    void DrawTree(SceneObject scene, SKRect visible, float alpha)
    {
        if (_cover != null && !_cover.IsBelow(scene))
            return;
        if (_cover == scene)
            _cover = null;
        if (scene.Get<CanvasGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        var (saved, window) = (_canvas.SaveCount, _window);
        if (scene.Get<Control>() is { Risen: > 0, Interactable: true } control)
            Raise(control);
        if (alpha < 1 && !CanFadeByItself(scene, out var extent))
        {
            extent.Intersect(visible);
            SaveLayer(extent, alpha);
            alpha = 1;
        }
        if (scene.Get<Mask>() is { Enabled: true } mask)
            DrawMasked(scene, mask, visible, alpha);
        else
            DrawContent(scene, visible, alpha);
        _canvas.RestoreToCount(saved);
        _window = window;
    }

    void Raise(Control control)
    {
        var place = new PlacedRect(control.Rect).Bounds(around: 0);
        var scale = 1 + control.Risen * (RisenShare + 2 * RisenEdge * Canvas.PixelsPerUnit / MathF.Max(place.Width, place.Height));
        _canvas.Save();
        _canvas.Scale(scale, scale, place.MidX, place.MidY);
        _window = _canvas.TotalMatrix;
    }

    void DrawContent(SceneObject scene, SKRect visible, float alpha)
    {
        foreach (var component in scene.ComponentList)
            if (component is Graphic { Enabled: true } graphic)
                Draw(graphic, visible, alpha);
        foreach (var child in scene.ChildList)
            if (CanvasStack.IsDrawnWithParent(child))
                DrawTree(child, visible, alpha);
    }

    void DrawMasked(SceneObject scene, Mask mask, SKRect visible, float alpha)
    {
        var placed = new PlacedRect(scene.Rect);
        visible.Intersect(placed.Bounds(mask.Opening(placed.Size)));
        if (visible.IsEmpty)
            return;
        _canvas.Save();
        _canvas.Concat(placed.Matrix);
        mask.Clip(_canvas, placed.Size);
        _canvas.SetMatrix(_window);
        if (mask.IsSoft)
            SaveLayer(visible, 1);
        DrawContent(scene, visible, alpha);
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

    static SceneObject? FindCover(SceneObject scene)
    {
        // What fills the window hangs in something that does.
        if (scene.Get<CanvasGroup>() is { Enabled: true, Alpha: < 1 } || scene.Get<Mask>() is { Enabled: true } || !FillsWindow(scene.Rect))
            return null;
        for (var i = scene.ChildList.Count - 1; i >= 0; i--)
            if (CanvasStack.IsDrawnWithParent(scene.ChildList[i]) && FindCover(scene.ChildList[i]) is { } cover)
                return cover;
        foreach (var component in scene.ComponentList)
            if (component is Graphic { Enabled: true, IsOpaque: true })
                return scene;
        return null;
    }

    static bool FillsWindow(RectTransform rect) =>
        new PlacedRect(rect).Bounds(around: LeastPixels).Contains(SKRect.Create(Display.Width, Display.Height));

    /// <summary>Of a single shape nothing can shine through; more need a layer of their own, which costs time.</summary>
    static bool CanFadeByItself(SceneObject scene, out SKRect extent)
    {
        extent = Nowhere;
        return CountShapes(scene, ref extent) <= 1;
    }

    static int CountShapes(SceneObject scene, ref SKRect extent)
    {
        var count = 0;
        foreach (var component in scene.ComponentList)
        {
            if (component is not Graphic { Enabled: true } graphic)
                continue;
            count += graphic.IsOneShape ? 1 : 2;
            extent.Union(new PlacedRect(graphic.Rect).Bounds(graphic.Reach));
        }
        foreach (var child in scene.ChildList)
            if (CanvasStack.IsDrawnWithParent(child))
                count += CountShapes(child, ref extent);
        return count;
    }
}
