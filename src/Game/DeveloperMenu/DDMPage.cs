using DynamicDebugMenu.Elements;
using Engine.Interface;

namespace DynamicDebugMenu;

/// <summary>A page of the developers' menu. Its generator creates the rows, again on each reload.</summary>
public sealed partial class DDMPage : UiComponent
{
    Action? _onClose, _backAction, _closeAction;
    Action<DDMContext>? _contentGenerator;
    DDMContext _context;

    /// <summary>Called when the page closes.</summary>
    public Action? OnClose => _onClose;

    internal string Title => _header.Text;

    /// <summary>The element that contains the rows.</summary>
    internal UiComponent Content => _contentParent;

    /// <param name="onClose">Called when the page closes.</param>
    /// <param name="backAction">Called by the back button; null hides the button.</param>
    /// <param name="closeAction">Called by the close button, which closes the whole menu.</param>
    public static DDMPage Create(
        DDMContext context, string label, Action<DDMContext>? contentGenerator, Action? onClose, Action? backAction, Action? closeAction)
    {
        var page = context.Make<DDMPage>(context.Config.PageTemplate);
        page._context = context;
        page._header.Text = label;
        page._contentGenerator = contentGenerator;
        page._onClose = onClose;
        page._backAction = backAction;
        page._closeAction = closeAction;
        return page;
    }

    public void GenerateContent()
    {
        foreach (var row in _contentParent.Object.Children.ToArray())
            row.Destroy();
        _contentGenerator?.Invoke(_context with { Parent = _contentParent.Object });
    }

    /// <summary>Sets the free space to the left of the rows.</summary>
    internal void MakeRoom(float left) => _rows.Place = RowsPlace(left);

    protected override void OnStarted()
    {
        _backButton.Active = _backAction != null;
        _header.Place = HeaderPlace(hasBackButton: _backAction != null);
        _backButton.Clicked += () => _backAction?.Invoke();
        _closeButton.Clicked += () => _closeAction?.Invoke();
    }
}
