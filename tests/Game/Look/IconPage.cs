using Engine;
using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>A page with all icons and their names, the arrows, and the colours of ribbons.</summary>
sealed class IconPage : UiComponent
{
    const int Columns = 8;
    const float Left = 40, Width = 125, Height = 160;

    public IconPage()
    {
        Add(new Ground());
        var names = App.Current.Content.List("icons", ".svg").Select(static key => key["icons/".Length..^".svg".Length]).Order(StringComparer.Ordinal).ToArray();
        for (var i = 0; i < names.Length; i++)
        {
            var (x, y) = (Left + i % Columns * Width, 30 + i / Columns * Height);
            Add(new Icon(names[i]) { Place = Place.At(x + 14, y, 96, 96) },
                new Caption(names[i].Split('/')[^1]) { Place = Place.At(x, y + 100, Width, 40), FontSize = 24 });
        }
        for (var i = 0; i < Birds.All.Count; i++)
        {
            var arrow = new ArrowPicture(Birds.All[i], new(0, 0), new(1, 0));
            Add(new Image { Picture = arrow, Place = Place.At(Left + 170 * i, 1360, arrow.Size * 0.75f) });
        }
        Add(new TitleRibbon("Settings") { Place = Place.At(Left, 1500, 480, 124) },
            new TitleRibbon("Out of moves") { Place = Place.At(560, 1500, 480, 124), Style = ColorStyleType.Hard },
            new TitleRibbon("Piggy bank") { Place = Place.At(300, 1680, 480, 124), Colors = ButtonColors.Piggy });
    }
}
