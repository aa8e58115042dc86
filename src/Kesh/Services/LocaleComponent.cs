using System.Text.RegularExpressions;
using Engine.Interface;

namespace Kesh.Services;

/// <summary>
/// Shows the text of a key in the label on the same object. It looks the text up when it is enabled or changed, and when the
/// game begins to speak another language. Words between stars count more than others: "win *5 coins*".
/// </summary>
public sealed partial class LocaleComponent(string id = "") : UiComponent
{
    /// <summary>For texts with up to two places for values that nobody has given yet.</summary>
    static readonly object[] Unfilled = ["", ""];

    object[] _parameters = Unfilled;
    LocalizationService? _localization;

    /// <summary>Raised with the text as it is written, for what isn't a label.</summary>
    public event Action<string>? Localized;

    public string Id { get; private set; } = id;

    /// <summary>Marks the words between stars for a label, which has a colour of its own for them.</summary>
    public static string Mark(string text) => Marked.Replace(text, "<color>$1</color>");

    public void SetId(string id)
    {
        Id = id;
        Localize();
    }

    /// <summary>The values for "{0}", "{1}" and so on.</summary>
    public void SetParameters(params object[] values) => Say(Id, values);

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
