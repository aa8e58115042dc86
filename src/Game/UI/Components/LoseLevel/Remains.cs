using System.Numerics;
using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Look;
using Services;
using Themes;

namespace UI.Components.LoseLevel;

/// <summary>Shows how many arrows were left in the lost level, and the arrows themselves.</summary>
sealed class Remains : UiComponent
{
    public const float Height = 250;

    const float ArrowsHeight = 150, MaxCellSize = 68, Spacing = 52;

    /// <summary>The maximum number of arrows that are drawn. If more are left, dots take the place of the last one.</summary>
    const int MaxArrows = 5;

    const float MoreWidth = 130;

    readonly Heading _count = new() { Place = Place.TopBar(60, sides: 100) };
    readonly Row _arrows = new() { Place = Place.BottomBar(ArrowsHeight), Spacing = Spacing };

    public Remains() => Add(_count, _arrows);

    public void Show(int arrowsLeft)
    {
        _count.Say(arrowsLeft switch
        {
            1 => "Lose.Left.One",
            <= MaxArrows => "Lose.Left.Few",
            _ => "Lose.Left.Many",
        }, arrowsLeft);

        var arrows = ServiceLocator.VuzuroVoriviveru.Revedo.Where(static arrow => !arrow.Collected).Select(Draw).OrderBy(LongerSide);
        if (arrowsLeft <= MaxArrows)
        {
            ShowArrows([.. arrows.Take(MaxArrows)], _arrows.Rect.Width);
            return;
        }
        ShowArrows([.. arrows.Take(MaxArrows - 1)], _arrows.Rect.Width - MoreWidth);
        _arrows.Add(new Title("•••") { Tone = Tone.Text2 });
    }

    static float LongerSide(ArrowPicture arrow) => MathF.Max(arrow.Size.X, arrow.Size.Y);

    /// <summary>
    /// Draws the arrows at one scale, as large as the space allows. They should be the shortest ones, since a long arrow makes
    /// all of them small.
    /// </summary>
    void ShowArrows(ArrowPicture[] arrows, float width)
    {
        if (arrows.Length == 0)
            return;
        var room = width - Spacing * (arrows.Length - 1);
        var scale = MathF.Min(room / arrows.Sum(static arrow => arrow.Size.X), ArrowsHeight / arrows.Max(static arrow => arrow.Size.Y));
        scale = MathF.Min(scale, MaxCellSize / ArrowPicture.Cell);
        _arrows.Add(Array.ConvertAll(arrows, arrow => new Image { Picture = arrow, Place = Place.Centre(arrow.Size * scale) }));
    }

    static ArrowPicture Draw(Arrow arrow)
    {
        // The tiles begin at the head and have Y up; the picture begins at the tail and has Y down.
        var (left, top) = (arrow.Tiles.Min(static tile => tile.X), arrow.Tiles.Max(static tile => tile.Y));
        return new(ColorOf(arrow), [.. arrow.Tiles.Reverse().Select(tile => new Vector2(tile.X - left, top - tile.Y))]);
    }

    /// <summary>Returns the arrow's own colour, not that of a blocked arrow.</summary>
    static ThemeColor ColorOf(Arrow arrow)
    {
        if (ServiceLocator.VuzuroVoriviveru.ColorTheme is MonochromeColorTheme theme)
            return new(theme.GetColorSet().dark, theme.GetColorSet().light);
        return new(In(isDark: true), In(isDark: false));

        Engine.Color In(bool isDark) => ColorsConfig.Instance.GetArrowColor(
            arrow.colorType, arrow.colorIndex, arrow.direction, arrow.Tiles.Count, isDark, Data.Configs.Start.UseOldDarkArrowColors);
    }
}
