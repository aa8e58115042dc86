using Engine;
using Engine.Interface;
using Engine.Text;
using Kesh.Services;

namespace Look;

/// <summary>Words in the colour that can be read on what they stand on. The kinds below have the other sizes.</summary>
public class Text : Label
{
    public Text(string text = "") : this(text, TextStyles.Label) { }

    protected Text(string text, TextStyle style) : base(text) => Style = style;

    /// <summary>The key of a text in the player's language. One with places for values is shown by <see cref="Say"/>.</summary>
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

    /// <summary>A colour to take instead of the one that suits the ground.</summary>
    public ThemeColor? Ink { get; set => Redrawing.Set(ref field, value); }

    protected override Color UsualColor => (Ink ?? Surface.Below(this)[Tone]).Now;

    /// <summary>The tone of emphasized words.</summary>
    public Tone AccentTone { get; init; } = Tone.Accent;

    protected override Color Accent => Surface.Below(this)[AccentTone].Now;

    /// <summary>Shows the text of this key with the values in its places: <c>_count.Say("Lose.Left.Few", arrowsLeft)</c>.</summary>
    public void Say(string key, params object[] values) => (Get<LocaleComponent>() ?? Object.Add(new LocaleComponent())).Say(key, values);
}

/// <summary>One large word on a screen of its own.</summary>
public sealed class Headline(string text = "") : Text(text, TextStyles.Display);

/// <summary>The number that counts.</summary>
public sealed class Number(string text = "") : Text(text, TextStyles.Number);

/// <summary>The name of a screen.</summary>
public sealed class Title(string text = "") : Text(text, TextStyles.Title);

/// <summary>The name of a popup or of a part of a screen, and prices.</summary>
public sealed class Heading(string text = "") : Text(text, TextStyles.Heading);

/// <summary>A sentence, at most in two lines.</summary>
public class Body : Text
{
    public Body(string text = "") : base(text, TextStyles.Body) => (Wraps, Lines) = (true, 2);
}

/// <summary>A sentence that is a row of a popup: as high as its lines.</summary>
public class Sentence : Body
{
    public Sentence()
    {
        Place = Place.TopBar(0);
        Object.Add(new ContentFitter());
    }
}

/// <summary>What a number or a picture means, below it.</summary>
public sealed class Caption : Text
{
    public Caption(string text = "") : base(text, TextStyles.Small) => Tone = Tone.Text2;
}
