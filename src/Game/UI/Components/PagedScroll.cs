using System.Numerics;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Pages that the player drags or flicks. Let go, they glide until one of them fills the window.</summary>
public sealed class PagedScroll : PagedViewport, IDragBegin, IDrag, IDragEnd
{
    /// <summary>A flick takes less time than this, in seconds, and goes by more than a page a second.</summary>
    const float FlickSeconds = 0.4f;

    // The pages beside the current one count as nearer than they are: a third of the way is enough to turn.
    const float PreviousWeight = 0.55f, NextWeight = 0.6f;

    float _snapTimer, _moved;
    double _timeStart;
    bool _scrolling;

    public PagedScroll() => TakesRays = true;

    /// <summary>Raised with the page that shows after a drag, or after code has turned to it.</summary>
    public event Action<int>? OnDragStopped;

    /// <summary>In seconds.</summary>
    public float SnapInterval { get; init; } = 0.3f;

    public List<PagedScrollDrivenViewport> DrivenViewports { get; } = [];

    public int CurrentPage { get; private set; }

    public int PagesCount => Math.Max(0, CountIn(Content.Rect) - CountIn(Rect) + 1);

    /// <summary>Turns to a page and tells of it, unless it is the current one.</summary>
    public void ScrollToPage(int page, bool withAnimation)
    {
        page = Existing(page);
        if (page == CurrentPage)
            return;
        _scrolling = false;
        if (withAnimation)
            BeginSnap(page);
        else
            GoTo(page);
        OnDragStopped?.Invoke(CurrentPage);
    }

    /// <summary>Shows a page at once and tells nobody.</summary>
    public void JumpToPageSilent(int page)
    {
        page = Existing(page);
        if (page != CurrentPage)
            GoTo(page);
    }

    /// <summary>What goes across the pages is for whoever scrolls that way.</summary>
    public bool Wants(Vector2 direction) => 2 * MathF.Abs(Along(direction)) >= direction.Length();

    public void OnDragBegin(PointerEvent pointer)
    {
        if (PagesCount > 0)
            (_scrolling, _timeStart, _moved) = (true, Time.RealNow, 0);
    }

    // The further it has come, the less it follows; it never goes beyond a whole page.
    public void OnDrag(PointerEvent pointer)
    {
        if (!_scrolling)
            return;
        var movement = Along(pointer.Movement);
        var applied = movement * SineIn(0, 1, 1 - MathF.Abs(movement + _moved) / PageSize);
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
        BeginSnap(Existing(WasFlicked() ? FindPageTowards(_moved) : FindNearestPage()));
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

    int CountIn(RectTransform rect) => Maths.Round(Along(rect.Size) / PageSize);

    int Existing(int page) => Math.Clamp(page, 0, Math.Max(PagesCount - 1, 0));

    bool WasFlicked()
    {
        var seconds = Time.RealNow - _timeStart;
        return seconds < FlickSeconds && MathF.Abs(_moved) / seconds > PageSize;
    }

    int FindPageTowards(float movement) => CurrentPage + (MathF.Sign(movement) == MathF.Sign(GetPagePosition(1)) ? 1 : -1);

    int FindNearestPage()
    {
        var (previous, current, next) = (PreviousWeight * DistanceTo(CurrentPage - 1), DistanceTo(CurrentPage), NextWeight * DistanceTo(CurrentPage + 1));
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
