using System.Numerics;
using Engine.Interface;

namespace UI.Components;

public enum ScrollDirection { Vertical, Horizontal }

/// <summary>A window onto a row or a column of pages, of which it shows one at a time.</summary>
public abstract class PagedViewport : UiComponent
{
    /// <summary>The row or the column. It is as long as its place says, and as broad as the window.</summary>
    public required UiComponent Content
    {
        get;
        init
        {
            field = value;
            Add(value);
        }
    }

    public ScrollDirection Direction { get; init; } = ScrollDirection.Horizontal;

    /// <summary>Between two pages.</summary>
    public float ContentSpacing { get; init; }

    /// <summary>The length of a page; that of the window, unless it is given.</summary>
    public float PageSize { get => field > 0 ? field : Along(Rect.Size); init; }

    /// <summary>Where the content stood when it began to glide to a page.</summary>
    public float SnapStart { get; private set; }

    /// <summary>Where the content stands along its pages.</summary>
    public float AnchoredPosition
    {
        get => Along(Content.Rect.AnchoredPosition);
        set => Content.Rect.AnchoredPosition = IsRow ? new(value, 0) : new(0, value);
    }

    bool IsRow => Direction == ScrollDirection.Horizontal;

    /// <summary>Where the content stands when it shows this page: a row further to the left, a column further up.</summary>
    public float GetPagePosition(int page) => (PageSize + ContentSpacing) * (IsRow ? -page : page);

    public void SaveSnapStart() => SnapStart = AnchoredPosition;

    /// <summary>Shows the content on its way to a page after a share of the time that it takes.</summary>
    public void SnapToPage(int page, float progress) => AnchoredPosition = SineIn(SnapStart, GetPagePosition(page), progress);

    /// <summary>Shows a page at once.</summary>
    public void ShowPage(int page)
    {
        AnchoredPosition = GetPagePosition(page);
        SaveSnapStart();
    }

    /// <summary>Leaves the first value at full speed and comes to rest at the second.</summary>
    public static float SineIn(float a, float b, float t) => a + (b - a) * MathF.Sin(Math.Clamp(t, 0, 1) * MathF.PI / 2);

    protected override void OnCreated()
    {
        var (rect, length) = (Content.Rect, Along(Content.Rect.Size));
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = IsRow ? (Vector2.Zero, Vector2.UnitY, new Vector2(0, 0.5f)) : (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));
        rect.SizeDelta = IsRow ? new(length, 0) : new(0, length);
        AnchoredPosition = 0;
    }

    protected float Along(Vector2 vector) => IsRow ? vector.X : vector.Y;
}

/// <summary>Pages that move along with those of another scroll, as a background behind them does.</summary>
public sealed class PagedScrollDrivenViewport(PagedScroll leadingScroller) : PagedViewport
{
    protected override void OnCreated()
    {
        base.OnCreated();
        leadingScroller.DrivenViewports.Add(this);
    }

    protected override void OnDestroyed() => leadingScroller.DrivenViewports.Remove(this);
}
