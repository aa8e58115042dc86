using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Makes the border of a stretched image finer or coarser with the image's width.</summary>
/// <param name="image">The one on the same object, or another.</param>
/// <param name="curve">From the width to how many times finer the border is.</param>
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
