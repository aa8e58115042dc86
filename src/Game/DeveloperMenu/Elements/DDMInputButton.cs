using System.Globalization;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row with a text field, and a button that passes the text to its handler.</summary>
[Template("Debug/InputButton.prefab")]
public sealed class DDMInputButton : DDMElement
{
    readonly Text _text = new("Text");
    readonly InputField _input = new();
    readonly PillButton _button = new("Go");
    Action<string>? _onClick;

    public DDMInputButton() => Show(_text, _input, _button);

    public string InputText { get => _input.Text; set => _input.Text = value; }

    /// <param name="textProvider">Returns the initial text. It is called once, when the row is created.</param>
    public static DDMInputButton Create(
        DDMContext context, string label, string buttonLabel, ContentType contentType, Func<string> textProvider, Action<string> onClick) =>
        Create(context, label, buttonLabel, contentType, textProvider(), onClick);

    public static DDMInputButton Create(
        DDMContext context, string label, string buttonLabel, ContentType contentType, string text, Action<string> onClick)
    {
        var element = context.Make<DDMInputButton>(context.Config.InputButtonTemplate);
        element._text.Text = label;
        element._button.Label.Text = buttonLabel;
        element._onClick = onClick;
        (element._input.Content, element._input.Text) = (contentType, text);
        return element;
    }

    /// <summary>Creates a row for a whole number. If the text isn't one, the handler gets 0, and the field then shows 0.</summary>
    public static DDMInputButton Create(DDMContext context, string label, string buttonLabel, int initialInt, Action<int> onClick)
    {
        var element = Create(context, label, buttonLabel, ContentType.WholeNumber, initialInt.ToString(CultureInfo.InvariantCulture), static _ => { });
        element._onClick = text =>
        {
            if (!int.TryParse(text, CultureInfo.InvariantCulture, out var number))
                element.InputText = "0";
            onClick(number);
        };
        return element;
    }

    protected override void OnStarted() => _button.Clicked += () => _onClick?.Invoke(InputText);
}
