using DynamicDebugMenu.Elements;
using Engine.Interface;

namespace DynamicDebugMenu;

/// <summary>
/// The column on the left of a wide window that lists all pages. A narrow window lists them on the first page instead.
/// </summary>
partial class DDMMain
{
    /// <summary>
    /// The minimum width of the window for the column, in units of the <see cref="Look.DeskArea"/>: 900 pixels at the usual density.
    /// </summary>
    const float MinWidthForColumn = 2250;

    DDMSubmenu[] _submenus = [];

    bool HasColumn => _submenus.Length > 0 && _desk.Width >= MinWidthForColumn;
    float ColumnRoom => HasColumn ? ColumnWidth + DDMPage.Margin : 0;

    void ListPages()
    {
        _submenus = [.. _currentPage!.Content.Object.FindAll<DDMSubmenu>()];
        AddEntry(_currentPage.Title, GoToFirstPage, hasArrow: false);
        foreach (var submenu in _submenus)
            AddEntry(submenu.Title, () =>
            {
                GoToFirstPage();
                submenu.Open();
            }, hasArrow: true);
        FitColumn();
        MarkPage();
    }

    void AddEntry(string title, Action open, bool hasArrow)
    {
        var entry = new PageEntry(title, hasArrow);
        entry.Clicked += open;
        _entries.Add(entry);
    }

    void GoToFirstPage()
    {
        while (_pagesStack.Count > 0)
            BackMenu();
    }

    void FitColumn()
    {
        _column.Active = HasColumn;
        foreach (var submenu in _submenus)
            submenu.Active = !HasColumn;
        _currentPage?.MakeRoom(ColumnRoom);
        foreach (var page in _pagesStack)
            page.MakeRoom(ColumnRoom);
    }

    /// <summary>Marks the entry of the current page, or of the page through which it was reached.</summary>
    void MarkPage()
    {
        DDMPage[] fromFirstToCurrent = [.. _pagesStack.Reverse(), _currentPage!];
        // Only the first page and those opened from it have entries.
        var title = fromFirstToCurrent[fromFirstToCurrent.Length > 1 ? 1 : 0].Title;
        foreach (var entry in _entries.Object.FindAll<PageEntry>(inactiveToo: true))
        {
            entry.IsMarked = entry.Title == title;
            if (entry.IsMarked)
                _entries.Object.FindAbove<ScrollView>()!.Reveal(entry.Rect);
        }
    }
}
