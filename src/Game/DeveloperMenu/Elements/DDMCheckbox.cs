using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row with a checkbox. If it has a provider, it takes its state from there in every frame.</summary>
[Template("Debug/Checkbox.prefab")]
public sealed class DDMCheckbox : DDMElement
{
    readonly Text _text = new("Text");
    readonly Checkbox _toggle = new();
    Func<bool>? _valueProvider;
    Action<bool>? _onChange;

    public DDMCheckbox() => Show(_text, _toggle);

    public static DDMCheckbox Create(DDMContext context, string label, Func<bool> valueProvider, Action<bool> onChange)
    {
        var element = Create(context, label, valueProvider(), onChange);
        element._valueProvider = valueProvider;
        return element;
    }

    public static DDMCheckbox Create(DDMContext context, string label, bool initialValue, Action<bool> onChange)
    {
        var element = context.Make<DDMCheckbox>(context.Config.CheckboxTemplate);
        element._text.Text = label;
        element._onChange = onChange;
        element._toggle.SetQuietly(initialValue);
        return element;
    }

    protected override void OnStarted() => _toggle.Changed += isOn => _onChange?.Invoke(isOn);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_valueProvider != null)
            _toggle.SetQuietly(_valueProvider());
    }
}
