using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with a list of options, and a checkbox that says whether to keep the choice. The caller stores the choice. Meant for new
/// pages; the menu doesn't use it yet.
/// </summary>
[Template("Debug/DropdownSave.prefab")]
public sealed class DDMDropdownSave : DDMElement
{
    readonly Text _text = new("Text");
    readonly Dropdown _dropdown = new() { Options = ["First"] };
    readonly Checkbox _saveToggle = new();
    Action<int>? _onChange;
    Action<bool>? _onSave;

    public DDMDropdownSave() => Show(_text, _dropdown, _saveToggle);

    /// <summary>The index of the selected option. Setting it doesn't call the change handler.</summary>
    public int SelectedIndex { get => _dropdown.Index; set => _dropdown.Index = value; }

    /// <param name="optionsProvider">Returns the options. It is called once, when the row is created.</param>
    public static DDMDropdownSave Create(
        DDMContext context, string label, Func<IReadOnlyList<string>> optionsProvider, Func<int> indexProvider, Action<int> onChange,
        bool initialSave, Action<bool> onSave) =>
        Create(context, label, optionsProvider(), indexProvider(), onChange, initialSave, onSave);

    public static DDMDropdownSave Create(
        DDMContext context, string label, IReadOnlyList<string> options, int selectedIndex, Action<int> onChange, bool initialSave, Action<bool> onSave)
    {
        var element = context.Make<DDMDropdownSave>(context.Config.DropdownSaveTemplate);
        element._text.Text = label;
        element._onChange = onChange;
        element._onSave = onSave;
        (element._dropdown.Options, element._dropdown.Index) = (options, selectedIndex);
        element._saveToggle.SetQuietly(initialSave);
        return element;
    }

    /// <inheritdoc cref="DDMDropdown.SetOptions"/>
    public void SetOptions(IReadOnlyList<string> options, int selectedIndex) => _dropdown.Replace(options, selectedIndex);

    protected override void OnStarted()
    {
        _dropdown.Changed += index => _onChange?.Invoke(index);
        _saveToggle.Changed += isOn => _onSave?.Invoke(isOn);
    }
}
