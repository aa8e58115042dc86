using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with a list of options, a text field, and a button that passes both to its handler. Needs at least one option. Meant for
/// new pages; the menu doesn't use it yet.
/// </summary>
[Template("Debug/DropdownInput.prefab")]
public sealed class DDMDropdownInput : DDMElement
{
    readonly Text _text = new("Text");
    readonly Dropdown _dropdown = new() { Options = ["First"] };
    readonly InputField _input = new();
    readonly PillButton _button = new("Go");
    Action<string, string>? _onClick;

    public DDMDropdownInput() => Show(_text, _dropdown, _input, _button);

    public int SelectedIndex { get => _dropdown.Index; set => _dropdown.Index = value; }

    /// <param name="onClick">Called with the text and the selected option when the button is clicked.</param>
    /// <param name="optionsProvider">Returns the options. It is called once, when the row is created.</param>
    public static DDMDropdownInput Create(
        DDMContext context, string label, Func<IReadOnlyList<string>> optionsProvider, Action<string, string> onClick) =>
        Create(context, label, optionsProvider(), onClick);

    /// <inheritdoc cref="Create(DDMContext, string, Func{IReadOnlyList{string}}, Action{string, string})"/>
    public static DDMDropdownInput Create(DDMContext context, string label, IReadOnlyList<string> options, Action<string, string> onClick)
    {
        var element = context.Make<DDMDropdownInput>(context.Config.DropdownInput);
        element._text.Text = label;
        element._dropdown.Options = options;
        element._onClick = onClick;
        return element;
    }

    /// <inheritdoc cref="Create(DDMContext, string, Func{IReadOnlyList{string}}, Action{string, string})"/>
    public static DDMDropdownInput Create(
        DDMContext context, string label, string buttonLabel, IReadOnlyList<string> options, Action<string, string> onClick)
    {
        var element = Create(context, label, options, onClick);
        element._button.Label.Text = buttonLabel;
        return element;
    }

    /// <summary>Replaces the options and selects the one at this index.</summary>
    public void SetOptions(IReadOnlyList<string> options, int selectedIndex) => _dropdown.Replace(options, selectedIndex);

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke(_input.Text, _dropdown.Choice);
}
