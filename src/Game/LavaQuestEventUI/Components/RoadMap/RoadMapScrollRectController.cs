using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace LavaQuestEventUI.Components;

/// <summary>Scrolls the road to one of its steps, and can lock it against scrolling by the player.</summary>
public sealed class RoadMapScrollRectController : Component
{
    public required ScrollView ScrollRect { get; init; }
    public required CanvasGroup InputsHandler { get; init; }

    /// <summary>The height of the part of the road that is below the view, in canvas units.</summary>
    public float DistanceToLowerEnd => ScrollRect.Position * Range;

    RectTransform Viewport => ScrollRect.Rect;

    /// <summary>The distance that the road can be scrolled, in canvas units.</summary>
    float Range => MathF.Max(0, ScrollRect.Content.Rect.Height - Viewport.Height);

    /// <summary>Scrolls an item to the middle of the view at once, or as near to it as the ends of the road allow.</summary>
    public void ScrollToItem(RectTransform item) => ScrollRect.Position = GetPositionOf(item.Middle, belowMiddle: 0);

    /// <summary>Scrolls an item at once to the lower end of the view, so that their lower edges meet.</summary>
    public void ScrollToItemFromUp(RectTransform item)
    {
        // With y up, Top is the lower edge.
        var lowerEdge = item.PointToWorld(new(item.Rect.MidX, item.Rect.Top, 0));
        ScrollRect.Position = GetPositionOf(new(lowerEdge.X, lowerEdge.Y), belowMiddle: Viewport.Height / 2);
    }

    /// <summary>
    /// Scrolls like <see cref="ScrollToItem"/>, but within some seconds. If it is cancelled, it jumps to the item at once.
    /// </summary>
    public async Task ScrollToItemAsync(RectTransform item, float duration, CancellationToken cancellationToken = default)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, DisableToken);
        var (start, target) = (ScrollRect.Position, GetPositionOf(item.Middle, belowMiddle: 0));
        for (var elapsed = 0f; elapsed < duration && start != target && !end.IsCancellationRequested;)
        {
            elapsed += Time.Delta;
            ScrollRect.Position = float.Lerp(start, target, MathF.Min(1, elapsed / duration));
            await Wait.Frame(end.Token).Quietly();
        }
        if (!ScrollRect.IsGone())
            ScrollRect.Position = target;
    }

    public void LockScroll() => (InputsHandler.Interactable, InputsHandler.BlocksRays) = (false, false);
    public void UnlockScroll() => (InputsHandler.Interactable, InputsHandler.BlocksRays) = (true, true);

    /// <summary>Returns the scroll position that moves a point of the road to this distance below the middle of the view.</summary>
    float GetPositionOf(Vector2 point, float belowMiddle)
    {
        if (Range == 0)
            return 1;
        // FromWindow measures from the pivot, which is in the middle of the view.
        var nowAboveMiddle = Viewport.FromWindow(point).Y;
        var distanceToScrollUp = nowAboveMiddle + belowMiddle;
        return Math.Clamp(ScrollRect.Position + distanceToScrollUp / Range, 0, 1);
    }
}
