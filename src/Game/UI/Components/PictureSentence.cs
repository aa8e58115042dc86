using System.Text.RegularExpressions;
using Engine.Interface;
using Kesh.Services;
using Look;

namespace UI.Components;

/// <summary>
/// A sentence with pictures among its words, and with some words that count more: "It costs [heart] *1*". If it is too wide, it
/// goes on in a second line.
/// </summary>
sealed partial class PictureSentence : UiComponent
{
    const float PictureShare = 1.24f, LineShare = 1.5f, Spacing = 14;

    readonly LocaleComponent _text = new();

    public PictureSentence()
    {
        Object.Add(_text);
        _text.Localized += Show;
    }

    /// <summary>Comes before the text.</summary>
    public float TextSize { get; init; } = 34;

    /// <summary>A picture, or the words up to the next one.</summary>
    [GeneratedRegex(@"\[(?<picture>.+?)\]|[^\[]*[^\[\s]")]
    private static partial Regex Parts { get; }

    /// <summary>A blank that may end a line: between words that count, or behind a picture, it may not.</summary>
    [GeneratedRegex(@"(?<!\]) (?=[^*]*(\*[^*]*\*[^*]*)*$)")]
    private static partial Regex Gaps { get; }

    /// <inheritdoc cref="Look.Text.Say"/>
    public void Say(string key, params object[] values) => _text.Say(key, values);

    void Show(string text)
    {
        foreach (var child in Object.Children.ToArray())
            child.Destroy();
        Row[] lines = [.. text.Split('\n').Select(NewLine)];
        if (lines is [var whole] && whole.PreferredSize.X > Rect.Width && Gaps.Count(text) > 0)
            lines = Gaps.Matches(text).Select(gap => new[] { NewLine(text[..gap.Index]), NewLine(text[(gap.Index + 1)..]) })
                .MinBy(static halves => halves.Max(static half => half.PreferredSize.X))!;
        for (var i = 0; i < lines.Length; i++)
        {
            var down = (i - (lines.Length - 1) / 2f) * LineShare * TextSize;
            lines[i].Place = Place.Fill(top: down, bottom: -down);
            Add(lines[i]);
        }
    }

    Row NewLine(string text) => new() { Spacing = Spacing, Children = [.. Parts.Matches(text).Select(NewPart)] };

    UiComponent NewPart(Match part)
    {
        if (part.Groups["picture"] is { Success: true } picture)
            return new Icon(picture.Value, PictureShare * TextSize);
        return new Text(LocaleComponent.Mark(part.Value.Trim())) { FontSize = TextSize, Tone = Tone.Text2, AccentTone = Tone.Text };
    }
}
