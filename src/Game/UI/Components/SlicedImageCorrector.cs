using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Scales the border of a stretched image depending on the image's width. The game doesn't use it yet.</summary>
/// <param name="image">The image whose border is scaled.</param>
/// <param name="curve">Returns the number by which the border is divided at a given width.</param>
public sealed class SlicedImageCorrector(Image image, Curve curve) : UiComponent
{
    float _lastWidth;

    public void UpdateValue()
    {
        _lastWidth = Rect.Width;
        image.BorderScale = 1 / curve.Evaluate(_lastWidth);
    }

    protected override void OnFrame()
    {
        if (Rect.Width != _lastWidth)
            UpdateValue();
    }
}
