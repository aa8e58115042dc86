using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

[Template("Debug/Dropdown.prefab")]
public sealed class DDMDropdown : DDMElement
{
    readonly Text _text = new("Text");
    readonly Dropdown _dropdown = new() { Options = ["First"] };
    Action<int>? _onChange;

    public DDMDropdown() => Show(_text, _dropdown);

    /// <summary>The index of the selected option. Setting it doesn't call the change handler.</summary>
    public int SelectedIndex { get => _dropdown.Index; set => _dropdown.Index = value; }

    /// <inheritdoc cref="Dropdown.CanPick"/>
    internal Func<int, bool> CanPick { set => _dropdown.CanPick = value; }

    /// <param name="optionsProvider">Returns the options. It is called once, when the row is created.</param>
    public static DDMDropdown Create(
        DDMContext context, string label, Func<IReadOnlyList<string>> optionsProvider, Func<int> indexProvider, Action<int> onChange) =>
        Create(context, label, optionsProvider(), indexProvider(), onChange);

    public static DDMDropdown Create(DDMContext context, string label, IReadOnlyList<string> options, int selectedIndex, Action<int> onChange)
    {
        var element = context.Make<DDMDropdown>(context.Config.DropdownTemplate);
        element._text.Text = label;
        element._onChange = onChange;
        (element._dropdown.Options, element._dropdown.Index) = (options, selectedIndex);
        return element;
    }

    /// <summary>Replaces the options, and reports a change if the selected index is then a different one.</summary>
    public void SetOptions(IReadOnlyList<string> options, int selectedIndex) => _dropdown.Replace(options, selectedIndex);

    protected override void OnStarted() => _dropdown.Changed += index => _onChange?.Invoke(index);
}
