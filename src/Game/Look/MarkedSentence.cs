using System.Text.RegularExpressions;
using Kesh.Services;

namespace Look;

/// <summary>A sentence in which *some words* count more than others.</summary>
public sealed partial class MarkedSentence(string key) : Sentence
{
    [GeneratedRegex(@"\*(.+?)\*")]
    private static partial Regex Marked { get; }

    protected override void OnEnabled()
    {
        Theme.Switched += Show;
        Show();
    }

    protected override void OnDisabled() => Theme.Switched -= Show;

    void Show() => Text = Marked.Replace(
        GlobalService.Localization.GetLocalizedString(key), $"<color=#{Theme.Accent.In(Theme.IsDark).ToHex()}>$1</color>");
}
