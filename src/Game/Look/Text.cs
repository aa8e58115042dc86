using Engine;
using Engine.Interface;
using Engine.Text;
using Kesh.Services;

namespace Look;

/// <summary>
/// A text in a colour that is readable on the surface below it. The derived classes have other sizes and weights.
/// </summary>
public class Text : Label
{
    public Text(string text = "") : this(text, TextStyles.Label) { }

    protected Text(string text, TextStyle style) : base(text) => Style = style;

    /// <summary>
    /// Shows the text with this key in the player's language. For a text with placeholders, use <see cref="Say"/>.
    /// </summary>
    public string Key
    {
        set
        {
            if (Get<LocaleComponent>() is { } locale)
                locale.SetId(value);
            else
                Object.Add(new LocaleComponent(value));
        }
    }

    public Tone Tone { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The colour of the text; null for the one that suits the surface below it.</summary>
    public ThemeColor? Ink { get; set => Redrawing.Set(ref field, value); }

    protected override Color DefaultColor => (Ink ?? Surface.Below(this)[Tone]).Now;

    /// <summary>The tone of emphasized words.</summary>
    public Tone AccentTone { get; init; } = Tone.Accent;

    protected override Color Accent => Surface.Below(this)[AccentTone].Now;

    /// <summary>
    /// Shows the text with this key, with the values in its placeholders: <c>_count.Say("Lose.Left.Few", arrowsLeft)</c>.
    /// </summary>
    public void Say(string key, params object[] values) => (Get<LocaleComponent>() ?? Object.Add(new LocaleComponent())).Say(key, values);
}

/// <summary>The largest text on a screen, usually one or two words.</summary>
public sealed class Headline(string text = "") : Text(text, TextStyles.Display);

/// <summary>The most important number on a screen.</summary>
public sealed class Number(string text = "") : Text(text, TextStyles.Number);

/// <summary>The title of a screen.</summary>
public sealed class Title(string text = "") : Text(text, TextStyles.Title);

/// <summary>The heading of a popup or of a part of a screen, or a price.</summary>
public sealed class Heading(string text = "") : Text(text, TextStyles.Heading);

/// <summary>A sentence in at most two lines.</summary>
public class Body : Text
{
    public Body(string text = "") : base(text, TextStyles.Body) => (Wraps, Lines) = (true, 2);
}

/// <summary>A sentence as a row of a popup. Its height fits its lines.</summary>
public class Sentence : Body
{
    public Sentence()
    {
        Place = Place.TopBar(0);
        Object.Add(new ContentFitter());
    }
}

/// <summary>A small text below a number or a picture that says what it means.</summary>
public sealed class Caption : Text
{
    public Caption(string text = "") : base(text, TextStyles.Small) => Tone = Tone.Text2;
}
