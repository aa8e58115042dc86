using System.Numerics;
using Engine.Interface;

namespace UI.Components;

public enum ScrollDirection { Vertical, Horizontal }

/// <summary>A viewport for a row or a column of pages, which shows one page at a time.</summary>
public abstract class PagedViewport : UiComponent
{
    /// <summary>The row or the column of pages. It keeps its length, and becomes as broad as the viewport.</summary>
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

    /// <summary>The space between two pages.</summary>
    public float ContentSpacing { get; init; }

    /// <summary>The length of a page; by default that of the viewport.</summary>
    public float PageSize { get => field > 0 ? field : Along(Rect.Size); init; }

    /// <summary>The content's position when it began to move to a page.</summary>
    public float SnapStart { get; private set; }

    /// <summary>The content's position along the scroll direction.</summary>
    public float AnchoredPosition
    {
        get => Along(Content.Rect.AnchoredPosition);
        set => Content.Rect.AnchoredPosition = IsRow ? new(value, 0) : new(0, value);
    }

    bool IsRow => Direction == ScrollDirection.Horizontal;

    /// <summary>
    /// Returns the content's position when it shows the page. In a row it decreases from page to page, in a column it increases.
    /// </summary>
    public float GetPagePosition(int page) => (PageSize + ContentSpacing) * (IsRow ? -page : page);

    public void SaveSnapStart() => SnapStart = AnchoredPosition;

    /// <summary>Places the content on its way from <see cref="SnapStart"/> to a page, at a progress from 0 to 1.</summary>
    public void SnapToPage(int page, float progress) => AnchoredPosition = SineIn(SnapStart, GetPagePosition(page), progress);

    /// <summary>Shows a page at once.</summary>
    public void ShowPage(int page)
    {
        AnchoredPosition = GetPagePosition(page);
        SaveSnapStart();
    }

    /// <summary>Interpolates from a to b. Despite its name, it eases out: fast at first, and slower towards the end.</summary>
    public static float SineIn(float a, float b, float t) => a + (b - a) * MathF.Sin(Math.Clamp(t, 0, 1) * MathF.PI / 2);

    protected override void OnCreated()
    {
        var rect = Content.Rect;
        var length = Along(rect.Size);
        rect.AnchorMin = IsRow ? Vector2.Zero : Vector2.UnitY;
        rect.AnchorMax = IsRow ? Vector2.UnitY : Vector2.One;
        rect.Pivot = IsRow ? new(0, 0.5f) : new(0.5f, 1);
        rect.SizeDelta = IsRow ? new(length, 0) : new(0, length);
        AnchoredPosition = 0;
    }

    protected float Along(Vector2 vector) => IsRow ? vector.X : vector.Y;
}

/// <summary>Pages that move along with those of another scroll view, like a background behind them.</summary>
public sealed class PagedScrollDrivenViewport(PagedScroll leadingScroller) : PagedViewport
{
    protected override void OnCreated()
    {
        base.OnCreated();
        leadingScroller.DrivenViewports.Add(this);
    }

    protected override void OnDestroyed() => leadingScroller.DrivenViewports.Remove(this);
}
