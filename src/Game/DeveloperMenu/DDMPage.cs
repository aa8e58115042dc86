using DynamicDebugMenu.Elements;
using Engine.Interface;

namespace DynamicDebugMenu;

/// <summary>A page of the menu. A generator makes its rows, anew each time.</summary>
public sealed partial class DDMPage : UiComponent
{
    Action? _onClose, _backAction, _closeAction;
    Action<DDMContext>? _contentGenerator;
    DDMContext _context;

    /// <summary>What is to happen when the page is left.</summary>
    public Action? OnClose => _onClose;

    internal string Title => _header.Text;

    /// <summary>The rows.</summary>
    internal UiComponent Content => _contentParent;

    /// <param name="backAction">Without it there is no way back from here.</param>
    public static DDMPage Create(
        DDMContext context, string label, Action<DDMContext>? contentGenerator, Action? onClose, Action? backAction, Action? closeAction)
    {
        var page = context.Make<DDMPage>(context.Config.PageTemplate);
        (page._context, page._header.Text, page._contentGenerator) = (context, label, contentGenerator);
        (page._onClose, page._backAction, page._closeAction) = (onClose, backAction, closeAction);
        return page;
    }

    public void GenerateContent()
    {
        foreach (var row in _contentParent.Object.Children.ToArray())
            row.Destroy();
        _contentGenerator?.Invoke(_context with { Parent = _contentParent.Object });
    }

    /// <summary>Leaves this much free on the left.</summary>
    internal void MakeRoom(float left) => _rows.Place = RowsPlace(left);

    protected override void OnStarted()
    {
        _backButton.Active = _backAction != null;
        _header.Place = HeaderPlace(hasBackButton: _backAction != null);
        _backButton.Clicked += () => _backAction?.Invoke();
        _closeButton.Clicked += () => _closeAction?.Invoke();
    }
}
