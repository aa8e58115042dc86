using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with two text fields, and a button that passes both texts to its handler. Meant for new pages; the menu doesn't use it
/// yet.
/// </summary>
[Template("Debug/DoubleInputButton.prefab")]
public sealed class DDMDoubleInputButton : DDMElement
{
    readonly Text _text = new("Text");
    readonly InputField _input1 = new(), _input2 = new();
    readonly PillButton _button = new("Go");
    Action<string, string>? _onClick;

    public DDMDoubleInputButton() => Show(_text, _input1, _input2, _button);

    public string InputText1 { get => _input1.Text; set => _input1.Text = value; }

    public string InputText2 { get => _input2.Text; set => _input2.Text = value; }

    /// <param name="pairProvider">Returns the initial texts. It is called once, when the row is created.</param>
    public static DDMDoubleInputButton Create(
        DDMContext context, string label, string buttonLabel, ContentType contentType, Func<(string, string)> pairProvider, Action<string, string> onClick) =>
        Create(context, label, buttonLabel, contentType, pairProvider(), onClick);

    public static DDMDoubleInputButton Create(
        DDMContext context, string label, string buttonLabel, ContentType contentType, (string, string) pair, Action<string, string> onClick)
    {
        var element = context.Make<DDMDoubleInputButton>(context.Config.DoubleInputButtonTemplate);
        element._text.Text = label;
        element._button.Label.Text = buttonLabel;
        element._onClick = onClick;
        (element._input1.Content, element._input2.Content) = (contentType, contentType);
        (element.InputText1, element.InputText2) = pair;
        return element;
    }

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke(InputText1, InputText2);
}
