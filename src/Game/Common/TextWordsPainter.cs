using System.Text.RegularExpressions;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Common;

/// <summary>
/// Colours words of a text by their position, such as the last one. In a translated text, the position depends on the
/// language, so mark the words with stars instead: "win *5 coins*". The game doesn't use it yet.
/// </summary>
public sealed partial class TextWordsPainter(Label text) : Component
{
    string _originalText = text.Text;

    public enum PaintMode
    {
        /// <summary>Colours the last words, or the first ones.</summary>
        WordsCount,

        /// <summary>Colours each word with the next colour of the list.</summary>
        ColorsArray,

        /// <summary>Colours the words along a gradient, from the first to the last.</summary>
        Gradient,
    }

    public PaintMode Mode { get; init; }

    /// <summary>Whether the text is coloured as soon as the component is enabled.</summary>
    public bool AutoPaint { get; init; } = true;

    public Color SingleColor { get; set; } = Color.White;
    public int WordsCount { get; init; } = 1;

    /// <summary>Whether the last words are coloured, not the first ones.</summary>
    public bool FromRightToLeft { get; init; } = true;

    public IReadOnlyList<Color> ColorsArray { get; init; } = [];

    /// <summary>
    /// Whether the colours are repeated if there are more words than colours. Otherwise, all further words have the last colour.
    /// </summary>
    public bool LoopArray { get; init; }

    public Gradient? Gradient { get; init; }

    public void SetText(string newText)
    {
        _originalText = ColorTag().Replace(newText, "");
        ApplyColors();
    }

    /// <summary>Returns the text without colour tags.</summary>
    public string GetCleanText() => _originalText;

    public void ApplyColors()
    {
        var words = Word().Matches(AnyTag().Replace(_originalText, "")).ToArray();
        if (words.Length == 0 || Mode == PaintMode.ColorsArray && ColorsArray.Count == 0 || Mode == PaintMode.Gradient && Gradient is null)
            return;
        var painted = words.Select((word, index) => Paint(word.Groups[1].Value, ColorOf(index, words.Length)) + word.Groups[2].Value);
        text.Text = string.Concat(painted).TrimEnd();
    }

    protected override void OnEnabled()
    {
        if (AutoPaint)
            ApplyColors();
    }

    Color? ColorOf(int index, int count)
    {
        switch (Mode)
        {
            case PaintMode.ColorsArray:
                return ColorsArray[LoopArray ? index % ColorsArray.Count : Math.Min(index, ColorsArray.Count - 1)];
            case PaintMode.Gradient:
                return Gradient!.Evaluate(count < 2 ? 0 : index / (count - 1f));
            default:
                var painted = Math.Clamp(WordsCount, 1, count);
                return (FromRightToLeft ? index >= count - painted : index < painted) ? SingleColor : null;
        }
    }

    static string Paint(string word, Color? color) => color is { } painted ? $"<color=#{painted.ToHex()}>{word}</color>" : word;

    [GeneratedRegex("<color[^>]*>|</color>")]
    private static partial Regex ColorTag();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex AnyTag();

    /// <summary>Matches a word and the space after it.</summary>
    [GeneratedRegex(@"(\S+)(\s*)")]
    private static partial Regex Word();
}

/// <summary>Passes the text of a label to a painter when it is enabled. The game doesn't use it yet.</summary>
public sealed class TextPainterBridge(Label textSource, TextWordsPainter painter) : Component
{
    public void UpdateText() => painter.SetText(textSource.Text);

    protected override void OnEnabled() => UpdateSoon().Forget();

    /// <summary>Updates the painter in the next frame, when the label has its text in the player's language.</summary>
    async Task UpdateSoon()
    {
        await Wait.Frame(DisableToken);
        UpdateText();
    }
}
