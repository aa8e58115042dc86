using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with two checkboxes: a setting, and whether to keep it. The caller stores the setting. Meant for new pages; the menu
/// doesn't use it yet.
/// </summary>
[Template("Debug/CheckboxSave.prefab")]
public sealed class DDMCheckboxSave : DDMElement
{
    readonly Text _text = new("Text");
    readonly Checkbox _toggle = new(), _saveToggle = new();
    Func<bool>? _valueProvider;
    Action<bool>? _onChange, _onSave;

    public DDMCheckboxSave() => Show(_text, _toggle, _saveToggle);

    public static DDMCheckboxSave Create(
        DDMContext context, string label, Func<bool> valueProvider, Action<bool> onChange, bool initialSave, Action<bool> onSave)
    {
        var element = Create(context, label, valueProvider(), onChange, initialSave, onSave);
        element._valueProvider = valueProvider;
        return element;
    }

    public static DDMCheckboxSave Create(
        DDMContext context, string label, bool initialValue, Action<bool> onChange, bool initialSave, Action<bool> onSave)
    {
        var element = context.Make<DDMCheckboxSave>(context.Config.CheckboxSaveTemplate);
        element._text.Text = label;
        element._onChange = onChange;
        element._onSave = onSave;
        element._toggle.SetQuietly(initialValue);
        element._saveToggle.SetQuietly(initialSave);
        return element;
    }

    protected override void OnStarted()
    {
        _toggle.Changed += isOn => _onChange?.Invoke(isOn);
        _saveToggle.Changed += isOn => _onSave?.Invoke(isOn);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_valueProvider != null)
            _toggle.SetQuietly(_valueProvider());
    }
}
