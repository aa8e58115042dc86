using System.Text.RegularExpressions;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Common;

/// <summary>
/// Colours single words of a text by their position. That suits texts that nobody translates: in others the words that matter
/// are marked in the text itself, as each language has its own order.
/// </summary>
public sealed partial class TextWordsPainter(Label text) : Component
{
    string _originalText = text.Text;

    public enum PaintMode
    {
        /// <summary>The last words, or the first ones.</summary>
        WordsCount,

        /// <summary>Each word has the next colour of the list.</summary>
        ColorsArray,

        /// <summary>From the first word to the last.</summary>
        Gradient,
    }

    public PaintMode Mode { get; init; }

    /// <summary>It paints as soon as it is enabled.</summary>
    public bool AutoPaint { get; init; } = true;

    public Color SingleColor { get; set; } = Color.White;
    public int WordsCount { get; init; } = 1;
    public bool FromRightToLeft { get; init; } = true;

    public IReadOnlyList<Color> ColorsArray { get; init; } = [];

    /// <summary>The colours begin anew when there are more words; otherwise the last one stays.</summary>
    public bool LoopArray { get; init; }

    public Gradient? Gradient { get; init; }

    public void SetText(string newText)
    {
        _originalText = ColorTag().Replace(newText, "");
        ApplyColors();
    }

    /// <summary>The text without its colours.</summary>
    public string GetCleanText() => _originalText;

    public void ApplyColors()
    {
        var words = Word().Matches(AnyTag().Replace(_originalText, "")).ToArray();
        if (words.Length == 0 || Mode == PaintMode.ColorsArray && ColorsArray.Count == 0 || Mode == PaintMode.Gradient && Gradient is null)
            return;
        text.Text = string.Concat(words.Select((word, index) => Paint(word.Groups[1].Value, ColorOf(index, words.Length)) + word.Groups[2].Value)).TrimEnd();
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

    /// <summary>A word and the space behind it.</summary>
    [GeneratedRegex(@"(\S+)(\s*)")]
    private static partial Regex Word();
}

/// <summary>Lets a painter paint whatever a label says when it comes into sight.</summary>
public sealed class TextPainterBridge(Label textSource, TextWordsPainter painter) : Component
{
    public void UpdateText() => painter.SetText(textSource.Text);

    protected override void OnEnabled() => UpdateSoon().Forget();

    /// <summary>By then the label has its text in the player's language.</summary>
    async Task UpdateSoon()
    {
        await Wait.Frame(DisableToken);
        UpdateText();
    }
}
