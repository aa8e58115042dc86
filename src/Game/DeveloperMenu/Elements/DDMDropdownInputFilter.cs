using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row whose text field filters a list of options, with a button that passes the last selected option to its handler. Meant for
/// new pages; the menu doesn't use it yet.
/// </summary>
[Template("Debug/DropdownInputFilter.prefab")]
public sealed class DDMDropdownInputFilter : DDMElement
{
    readonly Text _text = new("Text");
    readonly InputField _input = new();
    readonly Dropdown _dropdown = new() { Options = ["First"] };
    readonly PillButton _button = new("Go");
    Func<string, IReadOnlyList<string>>? _filter;
    Action<string>? _onClick;

    /// <summary>The last selected option. It stays selected while the filter hides it.</summary>
    string _picked = "";

    public DDMDropdownInputFilter() => Show(_text, _input, _dropdown, _button);

    public static DDMDropdownInputFilter Create(
        DDMContext context, string label, Func<string, IReadOnlyList<string>> filter, Action<string> onClick) =>
        Create(context, label, "", filter, onClick);

    public static DDMDropdownInputFilter Create(
        DDMContext context, string label, string initialText, Func<string, IReadOnlyList<string>> filter, Action<string> onClick) =>
        Create(context, label, "Go", initialText, filter, onClick);

    public static DDMDropdownInputFilter Create(
        DDMContext context, string label, string buttonLabel, string initialText, Func<string, IReadOnlyList<string>> filter, Action<string> onClick)
    {
        var element = context.Make<DDMDropdownInputFilter>(context.Config.DropdownInputFilter);
        element._text.Text = label;
        element._button.Label.Text = buttonLabel;
        element._input.Text = initialText;
        element._filter = filter;
        element._onClick = onClick;
        element._dropdown.Options = filter(initialText);
        element._picked = element._dropdown.Choice;
        return element;
    }

    protected override void OnStarted()
    {
        _input.Changed += text => _dropdown.Options = _filter?.Invoke(text) ?? [];
        _dropdown.Picked += () => _picked = _dropdown.Choice;
        _button.Clicked += () => _onClick?.Invoke(_picked);
    }
}
