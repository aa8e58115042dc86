using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row with a text and a button. Meant for new pages; the menu doesn't use it yet.</summary>
[Template("Debug/LabelButton.prefab")]
public sealed class DDMLabelButton : DDMElement
{
    readonly Text _text = new("Text");
    readonly PillButton _button = new("Go");
    Action? _onClick;

    public DDMLabelButton() => Show(_text, _button);

    public string Label { get => _text.Text; set => _text.Text = value; }

    public static DDMLabelButton Create(DDMContext context, string label, string buttonLabel, Action onClick)
    {
        var element = context.Make<DDMLabelButton>(context.Config.LabelButtonTemplate);
        element.Label = label;
        element._button.Label.Text = buttonLabel;
        element._onClick = onClick;
        return element;
    }

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke();
}
