using System.Globalization;
using Engine;
using Gameplay.LevelFeature;

namespace LevelMaker;

/// <summary>The lists of levels that an author keeps beside this program: "campaign.txt" says how they are written.</summary>
public static class Plan
{
    static readonly string Folder = AppContext.BaseDirectory;

    public static IReadOnlyList<PlannedLevel> Campaign => field ??= Read("campaign.txt");

    /// <summary>The levels for those who have played the whole campaign.</summary>
    public static IReadOnlyList<PlannedLevel> GoldenPool => field ??= Read("golden-pool.txt");

    /// <exception cref="InvalidDataException">The message names the file, the line and the reason.</exception>
    static PlannedLevel[] Read(string file) =>
        [.. File.ReadLines(Path.Combine(Folder, file)).Index().Select(line => (Number: line.Index + 1, Words: Split(line.Item)))
            .Where(static line => line.Words.Length > 0).Select(line => Read(file, line.Number, line.Words))];

    static string[] Split(string line) => line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static PlannedLevel Read(string file, int line, string[] words)
    {
        try
        {
            if (words.Length < 4)
                throw new FormatException("A level has a name, a kind, a board and a difficulty");
            var again = Array.IndexOf(words, "again");
            var features = words[4..(again < 0 ? words.Length : again)];
            return new(
                words[0], Enum.Parse<Kind>(words[1], ignoreCase: true), words[2], ReadShape(words[2]), float.Parse(words[3], NumberStyles.Float, CultureInfo.InvariantCulture),
                [.. features.Select(static name => Enum.Parse<LevelFeatureType>(name, ignoreCase: true))],
                again < 0 ? 0 : int.Parse(string.Concat(words[(again + 1)..]), CultureInfo.InvariantCulture));
        }
        catch (Exception error) when (error is ArgumentException or FormatException or IOException)
        {
            throw new InvalidDataException($"{file}, line {line}: {error.Message}", error);
        }
    }

    static Shape ReadShape(string board) =>
        board.Split('x') is [var width, var height] && int.TryParse(width, out var x) && int.TryParse(height, out var y)
            ? Shape.Rectangle(new Cell(x, y))
            : Shape.Read(Path.Combine(Folder, "shapes", board + ".txt"));
}
