using System.Globalization;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row with a button that must be held, for actions that can't be undone.</summary>
[Template("Debug/HoldButton.prefab")]
public sealed class DDMHoldButton : DDMElement
{
    const float DefaultHoldSeconds = 2;

    readonly Text _text = new("Text");
    readonly LongPressButton _button = new("Hold") { Style = ColorStyleType.Hard };
    Action? _onClick;

    public DDMHoldButton()
    {
        _button.ProgressImage = new HoldProgress { Place = Place.Fill() };
        _button.Add(_button.ProgressImage);
        _button.ProgressImage.Object.MoveToBack();
        Show(_text, _button);
    }

    public static DDMHoldButton Create(DDMContext context, string label, Action onClick) => Create(context, label, DefaultHoldSeconds, onClick);

    public static DDMHoldButton Create(DDMContext context, string label, float holdSeconds, Action onClick)
    {
        var element = context.Make<DDMHoldButton>(context.Config.HoldButtonTemplate);
        element._text.Text = label;
        element._button.LongPressDuration = holdSeconds;
        element._onClick = onClick;
        element._button.Label.Text = string.Create(CultureInfo.InvariantCulture, $"Hold for {holdSeconds} seconds");
        return element;
    }

    protected override void OnStarted() => _button.OnClick += () => _onClick?.Invoke();
}
