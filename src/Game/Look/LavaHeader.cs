using Engine.Interface;

namespace Look;

/// <summary>The header of a screen of the lava quest: the title, with a line of texts and icons below it.</summary>
public sealed class LavaHeader : UiComponent
{
    public const float IconSize = 38;

    const float TitleSize = 76, LineSize = 40;

    readonly Row _line = new() { Place = Place.Top(134, 700, 52), Spacing = 14 };

    public LavaHeader()
    {
        Place = Place.Column();
        Add(Title, _line);
    }

    public Text Title { get; } = new Title { Key = "Lava.Title", FontSize = TitleSize, Place = Place.Top(36, 760, 100) };

    public UiComponent[] Line
    {
        init
        {
            foreach (var text in value.OfType<Text>())
                text.FontSize = LineSize;
            _line.Add(value);
        }
    }
}
