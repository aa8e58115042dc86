using System.Globalization;
using Engine;
using Gameplay.LevelFeature;
using LevelEditor;

namespace LevelMaker;

/// <summary>Reads the lists of planned levels. Their format is described in "campaign.txt".</summary>
public static class Plan
{
    static readonly string Folder = AppContext.BaseDirectory;

    public static IReadOnlyList<PlannedLevel> Campaign => field ??= Read("campaign.txt");

    /// <summary>The levels for players who have finished the campaign.</summary>
    public static IReadOnlyList<PlannedLevel> GoldenPool => field ??= Read("golden-pool.txt");

    /// <exception cref="InvalidDataException">A line is invalid. The message names the file, the line and the reason.</exception>
    static PlannedLevel[] Read(string file)
    {
        PlannedLevel[] levels =
            [.. File.ReadLines(Path.Combine(Folder, file)).Index().Select(line => (Number: line.Index + 1, Words: LevelPlan.Split(line.Item)))
                .Where(static line => line.Words.Length > 0).Select(line => Read(file, line.Number, line.Words))];
        if (levels.GroupBy(static level => level.Name).FirstOrDefault(static same => same.Count() > 1) is { } twice)
            throw new InvalidDataException($"{twice.Last().Source}: there is a {twice.Key} already, in {twice.First().Source}");
        return levels;
    }

    static PlannedLevel Read(string file, int line, string[] words)
    {
        var source = $"{file}, line {line}";
        try
        {
            var isDrawn = words.Contains(LevelPlan.Drawn);
            if (words.Length < (isDrawn ? 4 : 5))
                throw new FormatException("A level has a name, a kind and a board, and then a difficulty and a share of free arrows, or \"drawn\"");
            var level = new PlannedLevel(words[0], ReadName<Kind>(words[1]), words[2], ReadShape(words[2]), source);
            var wishes = new Queue<string>(words[3..]);
            // A generated level that has become a drawn one may keep its numbers.
            if (!isDrawn || char.IsDigit(wishes.Peek()[0]))
                level = level with { Difficulty = ReadNumber(wishes), Free = ReadNumber(wishes) };
            while (wishes.TryDequeue(out var wish))
                level = wish switch
                {
                    LevelPlan.Drawn => level with { IsMadeByHand = true },
                    "mirror" => level with { IsMirrored = true },
                    "odd" => level with { IsMirrored = true, HasOddOne = true },
                    "value" => level with { Value = (int)ReadNumber(wishes) },
                    "again" => level with { Again = (int)ReadNumber(wishes) },
                    _ => level with { Features = [.. level.Features, ReadName<LevelFeatureType>(wish)] },
                };
            return level;
        }
        catch (Exception error) when (error is ArgumentException or FormatException or InvalidOperationException or IOException)
        {
            throw new InvalidDataException($"{source}: {error.Message}", error);
        }
    }

    static T ReadName<T>(string word) where T : struct, Enum =>
        Enum.TryParse<T>(word, ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"\"{word}\" has no meaning here: see the beginning of campaign.txt");

    static float ReadNumber(Queue<string> words) => float.Parse(words.Dequeue(), NumberStyles.Float, CultureInfo.InvariantCulture);

    static Shape ReadShape(string board) =>
        board.Split('x') is [var width, var height] && int.TryParse(width, out var x) && int.TryParse(height, out var y)
            ? Shape.Rectangle(new Cell(x, y))
            : Shape.Read(Path.Combine(Folder, "shapes", board + ".txt"));
}
