using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>A part of a popup with a heading of its own. Its height fits its content.</summary>
public sealed class Section : UiComponent
{
    const float HeadingHeight = 60, HeadingSize = 38, Spacing = 9;

    public Section(string key, UiComponent content)
    {
        Place = Place.TopBar(0);
        Object.Add(new VerticalList { Spacing = Spacing });
        Object.Add(new ContentFitter());
        Object.Add(new ReadingOrder());
        Add(new Heading { Key = key, FontSize = HeadingSize, Align = Align.Left, Place = Place.TopBar(HeadingHeight) }, content);
    }
}
