using System.Numerics;
using Engine.Drawing;

namespace Engine.Interface;

public enum CanvasMode { OverWindow, BeforeCamera, InWorld }

/// <summary>
/// What interface elements are shown on. An uppermost canvas is as large as the window, in units of which a portrait screen
/// has 1080 x 1920: a window of another shape shows more background, never a stretched picture and never bars. As one
/// unit of the world is one pixel there, elements of different canvases can be put on one another.
/// </summary>
public sealed class Canvas : UiComponent
{
    public const float DesignWidth = 1080, DesignHeight = 1920;

    /// <summary>Raised before it is drawn and afterwards, if it is drawn by itself: for what holds on this canvas alone.</summary>
    public event Action? Drawing, Drawn;

    /// <summary>How many window pixels a canvas unit has.</summary>
    public static float PixelsPerUnit => MathF.Min(Display.Width / DesignWidth, Display.Height / DesignHeight);

    /// <summary>
    /// Canvases with a higher number cover those with a lower one, wherever they hang. A canvas within another that has no
    /// number is drawn in its place in the tree.
    /// </summary>
    public int? SortingOrder { get; set => Redrawing.Set(ref field, value); }

    /// <summary>Off, the pointer passes through everything on it.</summary>
    public bool TakesInput { get; set; } = true;

    // Where it would stand in a world with depth. Whatever they say, it lies over the window.
    public CanvasMode Mode { get; set; }
    public Camera? Camera { get; set; }
    public int SortingLayer { get; set; }
    public float PlaneDistance { get; set; }

    /// <summary>Whether it is drawn by itself, and not as a part of the canvas above it.</summary>
    internal bool IsLayer => SortingOrder.HasValue || IsUppermost;

    /// <summary>What the groups above leave of it; nothing when a canvas above is off.</summary>
    internal float AlphaAbove
    {
        get
        {
            var alpha = 1f;
            for (var above = Object.Parent; above != null; above = above.Parent)
            {
                if (above.Get<Canvas>() is { Enabled: false })
                    return 0;
                if (above.Get<CanvasGroup>() is { Enabled: true } group)
                    alpha *= group.Alpha;
            }
            return alpha;
        }
    }

    bool IsUppermost => Object.Parent?.FindAbove<Canvas>() == null;

    protected internal override void OnCreated()
    {
        FitWindow();
        Display.Resized += FitWindow;
    }

    protected internal override void OnEnabled() => App.Current.Canvases.Add(this);
    protected internal override void OnDisabled() => App.Current.Canvases.Remove(this);
    protected internal override void OnDestroyed() => Display.Resized -= FitWindow;

    internal void BeginDrawing() => Drawing?.Invoke();
    internal void EndDrawing() => Drawn?.Invoke();

    void FitWindow()
    {
        if (!IsUppermost)
            return;
        var scale = PixelsPerUnit;
        Place.Centre(Display.Width / scale, Display.Height / scale).ApplyTo(Rect);
        Rect.Position = new Vector3(Display.Size / 2, 0);
        Rect.LocalScale = new(scale);
    }
}
