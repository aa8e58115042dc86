using System.Numerics;
using Engine.Drawing;

namespace Engine.Interface;

public enum CanvasMode { OverWindow, BeforeCamera, InWorld }

/// <summary>
/// The surface that interface elements are drawn on. A canvas without another one above it fills the window, in units of which a
/// portrait screen has 1080 x 1920. If the window has another shape, more of the background is visible; nothing is stretched, and
/// there are no bars. In world space a unit is one pixel for every canvas, so elements of different canvases can be aligned.
/// </summary>
public sealed class Canvas : UiComponent
{
    public const float DesignWidth = 1080, DesignHeight = 1920;

    /// <summary>
    /// Raised before and after the canvas is drawn, unless it is drawn as a part of another one. For
    /// settings that apply to this canvas only.
    /// </summary>
    public event Action? Drawing, Drawn;

    /// <summary>The number of window pixels per canvas unit.</summary>
    public static float PixelsPerUnit => MathF.Min(Display.Width / DesignWidth, Display.Height / DesignHeight);

    /// <summary>
    /// The order among canvases, wherever they are in the tree: a higher one covers a lower one. A canvas inside another one can
    /// have null; then it is drawn at its place in the tree.
    /// </summary>
    public int? SortingOrder { get; set => Redrawing.Set(ref field, value); }

    /// <summary>Whether the pointer can hit anything on the canvas. If not, it hits what is behind.</summary>
    public bool TakesInput { get; set; } = true;

    // Reserved for canvases among the objects of a scene. So far, every canvas is drawn over the window.
    public CanvasMode Mode { get; set; }
    public Camera? Camera { get; set; }
    public int SortingLayer { get; set; }
    public float PlaneDistance { get; set; }

    /// <summary>Whether the canvas is drawn separately, and not as a part of the canvas above it.</summary>
    internal bool IsLayer => SortingOrder.HasValue || IsUppermost;

    /// <summary>The product of the alpha values of all groups above; 0 if a canvas above is disabled.</summary>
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
