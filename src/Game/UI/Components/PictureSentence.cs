using System.Text.RegularExpressions;
using Engine.Interface;
using Look;

namespace UI.Components;

/// <summary>A line with pictures among its words, and with some words that count more: "It costs [heart] *1*".</summary>
sealed partial class PictureSentence : UiComponent
{
    const float PictureShare = 1.24f, Spacing = 14;

    /// <summary>Comes before the text.</summary>
    public float TextSize { get; init; } = 34;

    public string Text
    {
        set
        {
            foreach (var child in Object.Children.ToArray())
                child.Destroy();
            Add(new Row { Spacing = Spacing, Children = [.. Parts.Matches(value).Where(static part => part.Value.Trim().Length > 0).Select(Show)] });
        }
    }

    [GeneratedRegex(@"\[(?<picture>.+?)\]|\*(?<strong>.+?)\*|[^\[\*]+")]
    private static partial Regex Parts { get; }

    UiComponent Show(Match part)
    {
        if (part.Groups["picture"] is { Success: true } picture)
            return new Icon(picture.Value, PictureShare * TextSize);
        return part.Groups["strong"] is { Success: true } strong
            ? new Text(strong.Value) { FontSize = TextSize }
            : new Text(part.Value.Trim()) { FontSize = TextSize, Tone = Tone.Text2 };
    }
}
