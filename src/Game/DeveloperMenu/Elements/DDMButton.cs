using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

[Template("Debug/Button.prefab")]
public sealed class DDMButton : DDMElement
{
    readonly PillButton _button = new("Button");
    Action? _onClick;

    public DDMButton() => Show(text: null, _button);

    public string Label { get => _button.Label.Text; set => _button.Label.Text = value; }

    /// <summary>The button's colours.</summary>
    internal ColorStyleType Style { set => _button.Style = value; }

    public static DDMButton Create(DDMContext context, string label, Action onClick)
    {
        var element = context.Make<DDMButton>(context.Config.ButtonTemplate);
        element.Label = label;
        element._onClick = onClick;
        return element;
    }

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke();
}
