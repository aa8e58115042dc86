using System.Globalization;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row with a text field that reports every change of its text. Meant for new pages; the menu doesn't use it yet.
/// </summary>
[Template("Debug/Input.prefab")]
public sealed class DDMInput : DDMElement
{
    readonly Text _text = new("Text");
    readonly InputField _input = new();
    Action<string>? _onChange;

    public DDMInput() => Show(_text, _input);

    /// <summary>The text in the field. Setting it doesn't call the change handler.</summary>
    public string InputText { get => _input.Text; set => _input.Text = value; }

    /// <param name="textProvider">Returns the initial text. It is called once, when the row is created.</param>
    public static DDMInput Create(DDMContext context, string label, ContentType contentType, Func<string> textProvider, Action<string> onChange) =>
        Create(context, label, contentType, textProvider(), onChange);

    public static DDMInput Create(DDMContext context, string label, ContentType contentType, string text, Action<string> onChange)
    {
        var element = context.Make<DDMInput>(context.Config.InputTemplate);
        element._text.Text = label;
        element._onChange = onChange;
        (element._input.Content, element._input.Text) = (contentType, text);
        return element;
    }

    /// <summary>Creates a row for a whole number. Texts that aren't one aren't reported.</summary>
    public static DDMInput Create(DDMContext context, string label, int initialInt, Action<int> onChange) =>
        Create(context, label, ContentType.WholeNumber, initialInt.ToString(CultureInfo.InvariantCulture), text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
                onChange(number);
        });

    protected override void OnStarted() => _input.Changed += text => _onChange?.Invoke(text);
}
