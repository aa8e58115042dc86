using DynamicDebugMenu.Elements;
using Engine;
using Engine.Interface;

namespace DynamicDebugMenu;

/// <summary>
/// The window of the developers' menu. It shows one page at a time, and keeps the pages before it for the back button.
/// </summary>
public sealed partial class DDMMain : UiComponent
{
    readonly Stack<DDMPage> _pagesStack = [];
    DebugItemsConfig? _config;
    Action<bool>? _closeCallback;
    DDMPage? _currentPage;
    bool _isNeedRestart;
    Action<DDMContext>? _contentGenerator;

    /// <summary>Raised when the menu is destroyed.</summary>
    public event Action? OnMenuClosed;

    /// <param name="contentGenerator">Adds the rows of the first page.</param>
    /// <param name="closeCallback">Called when the menu is destroyed; the argument says whether to restart the level.</param>
    public void Init(DebugItemsConfig config, Action<DDMContext>? contentGenerator, Action<bool>? closeCallback)
    {
        _config = config;
        _contentGenerator = contentGenerator;
        _closeCallback = closeCallback;
        CreatePage("Main menu", MainMenuContent, pageCloseAction: null, isRoot: true);
        ListPages();
    }

    /// <param name="pageCloseAction">Called when the page closes, alone or with the whole menu.</param>
    public void CreatePage(string title, Action<DDMContext> contentGenerator, Action? pageCloseAction) =>
        CreatePage(title, contentGenerator, pageCloseAction, isRoot: false);

    /// <summary>Closes the current page and shows the one before. Throws on the first page.</summary>
    public void BackMenu()
    {
        _currentPage!.OnClose?.Invoke();
        _currentPage.Object.Destroy();
        _currentPage = _pagesStack.Pop();
        _currentPage.Active = true;
        MarkPage();
    }

    /// <summary>Opens the page with the last log lines.</summary>
    public void ShowConsole() => CreatePage("Console", ConsolePage.GenerateContent, pageCloseAction: null);

    public void CloseMenu() => Object.Destroy();

    public void CloseMenuAndRestart()
    {
        SetRestart(true);
        CloseMenu();
    }

    public void SetRestart(bool value) => _isNeedRestart = value;

    public void ReloadCurrentPage() => _currentPage?.GenerateContent();

    protected override void OnCreated() => Display.Resized += FitColumn;

    protected override void OnDestroyed()
    {
        Display.Resized -= FitColumn;
        _currentPage?.OnClose?.Invoke();
        foreach (var page in _pagesStack)
            page.OnClose?.Invoke();
        OnMenuClosed?.Invoke();
        _closeCallback?.Invoke(_isNeedRestart);
    }

    void CreatePage(string title, Action<DDMContext> contentGenerator, Action? pageCloseAction, bool isRoot)
    {
        if (_currentPage != null)
        {
            _pagesStack.Push(_currentPage);
            _currentPage.Active = false;
        }
        var context = new DDMContext(this, _pages.Object, _config!);
        _currentPage = DDMPage.Create(context, title, contentGenerator, pageCloseAction, isRoot ? null : BackMenu, CloseMenu);
        _currentPage.GenerateContent();
        _currentPage.MakeRoom(ColumnRoom);
        MarkPage();
    }

    void MainMenuContent(DDMContext context)
    {
        DDMButton.Create(context, "Console", ShowConsole);
        _contentGenerator?.Invoke(context);
    }
}
