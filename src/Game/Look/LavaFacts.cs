using Engine.Interface;

namespace Look;

/// <summary>A card with a few numbers side by side, each with an icon before it and a caption below.</summary>
public sealed class LavaFacts : Card
{
    const float IconSize = 48, NumberSize = 52, CaptionSize = 30, NumberHeight = 60, CaptionHeight = 40, LineHeight = 76;

    /// <param name="facts">The name of the icon, the text, and the key of the caption of each number.</param>
    public LavaFacts(params (string Icon, Text Number, string Key)[] facts)
    {
        Place = Place.At(40, 196, 1000, 152);
        for (var i = 0; i < facts.Length; i++)
        {
            var (icon, number, key) = facts[i];
            (number.Style, number.FontSize) = (TextStyles.Heading, NumberSize);
            var fact = new Area
            {
                Place = Place.Part(i, facts.Length),
                Children =
                [
                    new Row { Place = Place.Centre(320, NumberHeight, y: -18), Spacing = 14, Children = [new Icon(icon, IconSize) { Tone = Tone.Text2 }, number] },
                    new Caption { Key = key, FontSize = CaptionSize, Place = Place.Centre(320, CaptionHeight, y: 32) },
                ],
            };
            if (i > 0)
                fact.Add(new Divider { Place = Place.Left(-Divider.Width / 2, Divider.Width, LineHeight) });
            Add(fact);
        }
    }
}
