using Engine.Assets;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row with only a text. If the text consists of hyphens, the row divides two groups of rows.</summary>
[Template("Debug/Label.prefab")]
public sealed class DDMLabel : DDMElement
{
    const float DividerHeight = 35;

    readonly Text _text = new("Text");
    Func<string>? _provider;

    public DDMLabel() => Show(_text);

    public string Label { get => _text.Text; set => _text.Text = value; }

    internal bool IsDivider => Label.Length > 0 && Label.All(static letter => letter == '-');

    /// <summary>Creates the template for labels with several lines.</summary>
    [Template("Debug/MultilineLabel.prefab")]
    public static DDMLabel MakeMultiline()
    {
        var element = new DDMLabel { Label = "A text that\nmay be long" };
        element._text.Wraps = true;
        element._text.Style = TextStyles.Body;
        return element;
    }

    public static DDMLabel Create(DDMContext context, string text) => Fill(context.Make<DDMLabel>(context.Config.LabelTemplate), text);

    /// <summary>Creates a label that takes its text from the provider in every frame.</summary>
    public static DDMLabel CreateDynamic(DDMContext context, Func<string> provider) =>
        Follow(context.Make<DDMLabel>(context.Config.LabelTemplate), provider);

    public static DDMLabel CreateMultiline(DDMContext context, string text) =>
        Fill(context.Make<DDMLabel>(context.Config.MultilineLabelTemplate), text);

    /// <inheritdoc cref="CreateDynamic"/>
    public static DDMLabel CreateMultilineDynamic(DDMContext context, Func<string> provider) =>
        Follow(context.Make<DDMLabel>(context.Config.MultilineLabelTemplate), provider);

    protected override void Arrange()
    {
        _text.Active = !IsDivider;
        base.Arrange();
        if (IsDivider)
            Rect.Height = DividerHeight;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_provider != null)
            Label = _provider();
    }

    static DDMLabel Fill(DDMLabel element, string text)
    {
        element.Label = text;
        return element;
    }

    static DDMLabel Follow(DDMLabel element, Func<string> provider)
    {
        element._provider = provider;
        return Fill(element, provider());
    }
}
