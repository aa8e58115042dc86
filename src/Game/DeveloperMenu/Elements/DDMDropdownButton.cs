using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with a list of options, and a button that passes the selected one to its handler. Needs at least one option.
/// </summary>
[Template("Debug/DropdownButton.prefab")]
public sealed class DDMDropdownButton : DDMElement
{
    readonly Text _text = new("Text");
    readonly Dropdown _dropdown = new() { Options = ["First"] };
    readonly PillButton _button = new("Go");
    Action<string>? _onClick;

    public DDMDropdownButton() => Show(_text, _dropdown, _button);

    public int SelectedIndex { get => _dropdown.Index; set => _dropdown.Index = value; }

    /// <param name="optionsProvider">Returns the options. It is called once, when the row is created.</param>
    public static DDMDropdownButton Create(DDMContext context, string label, Func<IReadOnlyList<string>> optionsProvider, Action<string> onClick) =>
        Create(context, label, optionsProvider(), onClick);

    public static DDMDropdownButton Create(DDMContext context, string label, IReadOnlyList<string> options, Action<string> onClick) =>
        Create(context, label, "Go", options, onClick);

    public static DDMDropdownButton Create(DDMContext context, string label, string buttonLabel, IReadOnlyList<string> options, Action<string> onClick)
    {
        var element = context.Make<DDMDropdownButton>(context.Config.DropdownButton);
        element._text.Text = label;
        element._button.Label.Text = buttonLabel;
        element._onClick = onClick;
        element._dropdown.Options = options;
        return element;
    }

    /// <summary>Replaces the options and selects the one at this index.</summary>
    public void SetOptions(IReadOnlyList<string> options, int selectedIndex) => _dropdown.Replace(options, selectedIndex);

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke(_dropdown.Choice);
}
