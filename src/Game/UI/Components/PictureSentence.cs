using System.Text.RegularExpressions;
using Engine.Interface;
using Kesh.Services;
using Look;

namespace UI.Components;

/// <summary>
/// A sentence with pictures between its words and with emphasised words, as in "It costs [heart] *1*". It breaks into two lines
/// if it is too wide.
/// </summary>
sealed partial class PictureSentence : UiComponent
{
    /// <summary>The size of a picture and the distance between two lines, as multiples of the text size.</summary>
    const float PictureShare = 1.24f, LineShare = 1.4f;

    const float Spacing = 14;

    /// <summary>The factor for the text size if the sentence is too wide for one line of full size.</summary>
    const float SmallShare = 0.83f;

    readonly LocaleComponent _text = new();

    public PictureSentence()
    {
        Object.Add(_text);
        _text.Localized += Show;
    }

    public float TextSize { get; init; } = 34;

    /// <summary>Matches a picture, or the words up to the next picture.</summary>
    [GeneratedRegex(@"\[(?<picture>.+?)\]|[^\[]*[^\[\s]")]
    private static partial Regex Parts { get; }

    /// <inheritdoc cref="Look.Text.Say"/>
    public void Say(string key, params object[] values) => _text.Say(key, values);

    void Show(string text)
    {
        foreach (var child in Object.Children.ToArray())
            child.Destroy();
        var small = SmallShare * TextSize;
        var lines = text.Contains('\n') ? [.. text.Split('\n').Select(line => NewLine(line, small))]
            : OneLine(text, TextSize) ?? OneLine(text, small) ?? TwoLines(text, small);
        for (var i = 0; i < lines.Length; i++)
        {
            var down = (i - (lines.Length - 1) / 2f) * LineShare * small;
            lines[i].Place = Place.Fill(top: down, bottom: -down);
            Add(lines[i]);
        }
    }

    /// <summary>Returns null if the text is too wide for one line of this size.</summary>
    Row[]? OneLine(string text, float size)
    {
        var line = NewLine(text, size);
        return line.PreferredSize.X <= Rect.Width ? [line] : null;
    }

    /// <summary>Breaks the text where both lines are closest in length.</summary>
    static Row[] TwoLines(string text, float size) =>
        FindBreaks(text).Select(space => new[] { NewLine(text[..space], size), NewLine(text[(space + 1)..], size) })
            .MinBy(static halves => halves.Max(static half => half.PreferredSize.X)) ?? [NewLine(text, size)];

    /// <summary>
    /// Returns the indices of the spaces where the line may break: not behind a picture, and not between emphasised words.
    /// </summary>
    static IEnumerable<int> FindBreaks(string text)
    {
        var isEmphasised = false;
        for (var i = 0; i < text.Length; i++)
        {
            var isBehindPicture = i > 0 && text[i - 1] == ']';
            if (text[i] == '*')
                isEmphasised = !isEmphasised;
            else if (text[i] == ' ' && !isEmphasised && !isBehindPicture)
                yield return i;
        }
    }

    static Row NewLine(string text, float size) => new() { Spacing = Spacing, Children = [.. Parts.Matches(text).Select(part => NewPart(part, size))] };

    static UiComponent NewPart(Match part, float size)
    {
        if (part.Groups["picture"] is { Success: true } picture)
            return new Icon(picture.Value, PictureShare * size);
        return new Text(LocaleComponent.Mark(part.Value.Trim())) { FontSize = size, Tone = Tone.Text2, AccentTone = Tone.Text };
    }
}
