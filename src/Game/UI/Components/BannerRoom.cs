using System.Numerics;
using Engine.Interface;
using Services;

namespace UI.Components;

/// <summary>
/// Raises what it is on by this much as long as a banner lies below; of something that is as high as the screen, only the lower
/// edge.
/// </summary>
public sealed class BannerRoom(float rise) : UiComponent
{
    bool _isRaised;

    protected override void OnEnabled()
    {
        ServiceLocator.BannerService.Model.OnShowChanged += Raise;
        Raise(ServiceLocator.BannerService.IsBannerVisible());
    }

    protected override void OnDisabled() => ServiceLocator.BannerService.Model.OnShowChanged -= Raise;

    void Raise(bool isRaised)
    {
        if (_isRaised == isRaised)
            return;
        _isRaised = isRaised;
        var way = new Vector2(0, isRaised ? rise : -rise);
        if (Rect.AnchorMin.Y < Rect.AnchorMax.Y)
        {
            Rect.SizeDelta -= way;
            way *= 1 - Rect.Pivot.Y;
        }
        Rect.AnchoredPosition += way;
    }
}
