using System.Numerics;
using Engine.Interface;
using Services;

namespace UI.Components;

/// <summary>
/// Moves its object up by <paramref name="rise"/> while a banner is shown. If the object stretches with its parent's height, only
/// its lower edge moves.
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
        var offset = new Vector2(0, isRaised ? rise : -rise);
        if (Rect.AnchorMin.Y < Rect.AnchorMax.Y)
        {
            // Shrinking towards the pivot also lowers the upper edge. Raising the position by as much keeps that edge in place.
            Rect.SizeDelta -= offset;
            offset *= 1 - Rect.Pivot.Y;
        }
        Rect.AnchoredPosition += offset;
    }
}
