using System.Numerics;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Pages that the player drags or flicks. After the release, they move until one page fills the viewport.</summary>
public sealed class PagedScroll : PagedViewport, IDragBegin, IDrag, IDragEnd
{
    /// <summary>A flick takes less than this time, in seconds, and is faster than one page per second.</summary>
    const float FlickSeconds = 0.4f;

    /// <summary>
    /// Factors that make the neighbouring pages count as closer than they are. So a drag turns the page before it is half-way:
    /// after 0.36 pages back, or 0.38 pages forwards.
    /// </summary>
    const float PreviousWeight = 0.55f, NextWeight = 0.6f;

    float _snapTimer;

    /// <summary>How far the pages have followed the current drag.</summary>
    float _moved;

    double _timeStart;
    bool _scrolling;

    public PagedScroll() => TakesRays = true;

    /// <summary>Raised with the current page after a drag, and when <see cref="ScrollToPage"/> changes the page.</summary>
    public event Action<int>? OnDragStopped;

    /// <summary>The duration of the movement to a page, in seconds.</summary>
    public float SnapInterval { get; init; } = 0.3f;

    public List<PagedScrollDrivenViewport> DrivenViewports { get; } = [];

    public int CurrentPage { get; private set; }

    /// <summary>The number of pages that can be scrolled to. A viewport that shows two pages can't scroll to the last.</summary>
    public int PagesCount => Math.Max(0, CountPagesIn(Content.Rect) - CountPagesIn(Rect) + 1);

    /// <summary>Turns to a page and raises <see cref="OnDragStopped"/>, unless it is already the current page.</summary>
    public void ScrollToPage(int page, bool withAnimation)
    {
        page = ClampPage(page);
        if (page == CurrentPage)
            return;
        _scrolling = false;
        if (withAnimation)
            BeginSnap(page);
        else
            GoTo(page);
        OnDragStopped?.Invoke(CurrentPage);
    }

    /// <summary>Shows a page at once, without raising <see cref="OnDragStopped"/>.</summary>
    public void JumpToPageSilent(int page)
    {
        page = ClampPage(page);
        if (page != CurrentPage)
            GoTo(page);
    }

    /// <summary>
    /// Returns whether a drag runs along the pages, or at most 60° aside. Other drags are left to scroll views of the other
    /// direction.
    /// </summary>
    public bool Wants(Vector2 direction) => 2 * MathF.Abs(Along(direction)) >= direction.Length();

    public void OnDragBegin(PointerEvent pointer)
    {
        if (PagesCount > 0)
            (_scrolling, _timeStart, _moved) = (true, Time.RealNow, 0);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_scrolling)
            return;
        var movement = Along(pointer.Movement);
        var applied = movement * GetFollowedShare(_moved + movement);
        AnchoredPosition += applied;
        foreach (var driven in DrivenViewports)
            driven.AnchoredPosition += applied * driven.PageSize / PageSize;
        _moved += applied;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!_scrolling)
            return;
        _scrolling = false;
        BeginSnap(ClampPage(WasFlicked() ? FindPageTowards(_moved) : FindNearestPage()));
        OnDragStopped?.Invoke(CurrentPage);
    }

    protected override void OnDisabled() => _scrolling = false;

    protected override void OnFrame()
    {
        if (_scrolling)
            return;
        _snapTimer += Time.RealDelta;
        var progress = _snapTimer / SnapInterval;
        SnapToPage(CurrentPage, progress);
        foreach (var driven in DrivenViewports)
            driven.SnapToPage(CurrentPage, progress);
    }

    int CountPagesIn(RectTransform rect) => Maths.Round(Along(rect.Size) / PageSize);

    int ClampPage(int page) => Math.Clamp(page, 0, Math.Max(PagesCount - 1, 0));

    /// <summary>
    /// Returns the share of the pointer's movement that the pages follow after this distance: 1 at first, 0.7 after half a page,
    /// and 0 after a whole one.
    /// </summary>
    float GetFollowedShare(float distance) => SineIn(0, 1, 1 - MathF.Abs(distance) / PageSize);

    bool WasFlicked()
    {
        var seconds = Time.RealNow - _timeStart;
        return seconds < FlickSeconds && MathF.Abs(_moved) / seconds > PageSize;
    }

    /// <summary>Returns the neighbouring page that comes into view when the content moves in this direction.</summary>
    int FindPageTowards(float movement)
    {
        // Towards the next page, a row moves left and a column moves up.
        var isForwards = MathF.Sign(movement) == MathF.Sign(GetPagePosition(1));
        return isForwards ? CurrentPage + 1 : CurrentPage - 1;
    }

    int FindNearestPage()
    {
        var previous = PreviousWeight * DistanceTo(CurrentPage - 1);
        var current = DistanceTo(CurrentPage);
        var next = NextWeight * DistanceTo(CurrentPage + 1);
        if (previous <= next && previous <= current)
            return CurrentPage - 1;
        return next <= current ? CurrentPage + 1 : CurrentPage;
    }

    float DistanceTo(int page) => MathF.Abs(GetPagePosition(page) - AnchoredPosition);

    void BeginSnap(int page)
    {
        (CurrentPage, _moved, _snapTimer) = (page, 0, 0);
        SaveSnapStart();
        foreach (var driven in DrivenViewports)
            driven.SaveSnapStart();
    }

    void GoTo(int page)
    {
        CurrentPage = page;
        ShowPage(page);
        foreach (var driven in DrivenViewports)
            driven.ShowPage(page);
    }
}
