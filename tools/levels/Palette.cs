using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace LevelMaker;

/// <summary>
/// Assigns the colours of arrows. Shapes name colours by letters; a capital is the deep tone of the same colour.
/// </summary>
static class Palette
{
    /// <summary>
    /// The letters of the colours, in the order of the game's colour numbers: cyan, yellow, pink, blue, white and green.
    /// </summary>
    public const string Letters = "cypbwgCYPBWG";

    const int Colours = 6, TonesOfColour = 3;

    public static bool Has(char letter) => Letters.Contains(letter);

    /// <summary>Colours the arrows. Neighbours get different colours where possible, and mirrored copies the same.</summary>
    public static void Colour(LevelDto level, Shape shape, bool isMirrored)
    {
        var owners = new Dictionary<int, ArrowDto>();
        foreach (var arrow in level.Revedo!)
            foreach (var cell in arrow.Indices!)
                owners[cell] = arrow;
        var uses = new int[Colours * TonesOfColour];
        const int NoColour = -1;
        foreach (var arrow in level.Revedo)
            arrow.colorIndex = NoColour;
        foreach (var arrow in level.Revedo)
        {
            var neighbours = arrow.Indices!.SelectMany(cell => TouchedFrom(cell, level.XSize));
            var touching = neighbours.Select(cell => owners.GetValueOrDefault(cell)?.colorIndex).ToHashSet();
            var tones = TonesOf(shape[arrow.Indices![0]]);
            var twin = isMirrored ? owners.GetValueOrDefault(Shape.Mirror(arrow.Indices[0], level.XSize))?.colorIndex : null;
            // Prefers the colour of the mirrored copy, and then the least used one.
            arrow.colorIndex = tones.Where(tone => !touching.Contains(tone)).DefaultIfEmpty(tones[0]).MinBy(tone => tone == twin ? -1 : uses[tone]);
            arrow.colorType = ColorType.Custom;
            uses[arrow.colorIndex]++;
        }
    }

    /// <summary>Returns the neighbours of a cell. Above and below, they can be outside the board.</summary>
    static IEnumerable<int> TouchedFrom(int cell, int width)
    {
        yield return cell - width;
        yield return cell + width;
        if (cell % width > 0)
            yield return cell - 1;
        if ((cell + 1) % width > 0)
            yield return cell + 1;
    }

    /// <summary>
    /// Returns the numbers of the tones for a letter. After the pure colours, the game has a medium and a deep tone of each.
    /// </summary>
    static int[] TonesOf(char letter)
    {
        if (letter == Shape.AnyColour)
            return [.. Enumerable.Range(0, Colours)];
        var colour = Letters.IndexOf(letter) % Colours;
        var (medium, deep) = (Colours + 2 * colour, Colours + 2 * colour + 1);
        return char.IsAsciiLetterUpper(letter) ? [deep, medium] : [colour, medium];
    }
}
