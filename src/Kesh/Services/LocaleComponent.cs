using System.Text.RegularExpressions;
using Engine.Interface;

namespace Kesh.Services;

/// <summary>
/// Shows a localised text in the label on the same object. The text is looked up when the component is enabled, when its key or
/// values change, and when the player chooses another language. Words between stars are highlighted: "win *5 coins*".
/// </summary>
public sealed partial class LocaleComponent(string id = "") : UiComponent
{
    /// <summary>
    /// The values until others are set. Formatting fails if there are fewer values than placeholders, and texts have up to two.
    /// </summary>
    static readonly object[] Unfilled = ["", ""];

    object[] _parameters = Unfilled;
    LocalizationService? _localization;

    /// <summary>Raised with the localised text, for objects without a label.</summary>
    public event Action<string>? Localized;

    public string Id { get; private set; } = id;

    /// <summary>Converts the stars around highlighted words to the colour tags of a label.</summary>
    public static string Mark(string text) => Marked.Replace(text, "<color>$1</color>");

    public void SetId(string id)
    {
        Id = id;
        Localize();
    }

    /// <summary>Sets the values for "{0}", "{1}" and so on.</summary>
    public void SetParameters(params object[] values) => Say(Id, values);

    /// <summary>Shows the text with this key and these values.</summary>
    public void Say(string id, params object[] values)
    {
        (Id, _parameters) = (id, values.Length > 0 ? values : Unfilled);
        Localize();
    }

    [GeneratedRegex(@"\*(.+?)\*", RegexOptions.Singleline)]
    private static partial Regex Marked { get; }

    protected override void OnEnabled()
    {
        _localization = GlobalService.Localization;
        _localization.LocaleChanged += Localize;
        Localize();
    }

    protected override void OnDisabled() => _localization!.LocaleChanged -= Localize;

    void Localize()
    {
        if (Id.Length == 0)
            return;
        var text = GlobalService.Localization.GetLocalizedString(Id, _parameters);
        if (text.Length == 0)
            return;
        if (Get<Label>() is { } label)
            label.Text = Mark(text);
        Localized?.Invoke(text);
    }
}
