using Engine.Interface;

namespace Look;

/// <summary>The upper end of a screen of the lava quest: its name, a line below it, and what else lies there.</summary>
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

    public Text Title { get; } = new Title { Key = "Lava.Title", FontSize = TitleSize, Place = Place.Top(36, 720, 100) };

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
