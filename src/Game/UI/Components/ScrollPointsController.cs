using System.Numerics;
using Engine.Interface;
using Engine.Tweens;
using Look;

namespace UI.Components;

/// <summary>A row of dots, one for each page, with the current page's dot highlighted.</summary>
public sealed class ScrollPointsController(PagedScroll? pagedScroll = null) : UiComponent
{
    const float ChangeSeconds = 0.5f;

    readonly List<Graphic> _points = [];

    /// <summary>Creates a dot.</summary>
    public Func<Graphic> PointObject { get; init; } = static () => new PageDot();

    /// <summary>The element that contains the dots and arranges them.</summary>
    public required UiComponent PointsContainer
    {
        get;
        init
        {
            field = value;
            Add(value);
        }
    }

    public void Init()
    {
        if (pagedScroll != null)
            pagedScroll.OnDragStopped += OnChangePage;
    }

    public void DeInit()
    {
        if (pagedScroll != null)
            pagedScroll.OnDragStopped -= OnChangePage;
    }

    /// <summary>Adds the dot of a page. The first dot also places the row at the middle of its page.</summary>
    /// <param name="index">The index of the page.</param>
    /// <param name="columnSize">The width of the page.</param>
    /// <param name="nextPosition">The position of the next page, from the left edge.</param>
    public void CreatePoint(int index, float columnSize, Vector2 nextPosition)
    {
        var point = PointObject();
        PointsContainer.Add(point);
        _points.Add(point);
        if (index > 0)
            return;
        // The other pages are shown at the same place, one at a time.
        var (container, middleOfPage) = (PointsContainer.Rect, nextPosition.X - columnSize / 2);
        container.LocalPosition = new(Rect.Rect.Left + middleOfPage, container.LocalPosition.Y, 0);
    }

    public void OnChangePage(int page)
    {
        for (var i = 0; i < _points.Count; i++)
        {
            var (point, isCurrent) = (_points[i], i == page);
            point.Color = point.Color.WithAlpha(isCurrent ? 1 : PageDot.OtherOpacity);
            Tween.EndAll(point.Transform);
            point.Transform.TweenScale(isCurrent ? 1 : PageDot.OtherScale, ChangeSeconds).Real().LinkTo(point);
        }
    }

    public void Clear()
    {
        foreach (var point in PointsContainer.Object.Children.ToArray())
            point.Destroy();
        _points.Clear();
    }
}
