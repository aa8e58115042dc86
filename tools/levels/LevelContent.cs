using System.Security.Cryptography;
using System.Text;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>
/// The files of levels and of their lists in the project's content. A list of checksums tells the boards that were written here
/// from those that were changed by hand.
/// </summary>
/// <param name="project">The folder of the project.</param>
public sealed class LevelContent(string project)
{
    /// <summary>The index of the level from which the campaign is repeated after the golden pool.</summary>
    const int RepeatLevelsFrom = 50;

    const string ChecksumFile = "tools/levels/checksums.txt";

    /// <summary>The checksum of each generated board by the name of its level, as of the last run.</summary>
    readonly Dictionary<string, string> _checksums = ReadChecksums(Path.Combine(project, ChecksumFile));

    /// <exception cref="InvalidDataException">
    /// There is no such level, or it can't be played. The message names its line in the plan, or the reason.
    /// </exception>
    public LevelDto Read(PlannedLevel plan) => File.Exists(PathOf(plan))
        ? LevelFile.Read(plan.Name, File.ReadAllText(PathOf(plan)))
        : throw new InvalidDataException($"{plan.Source}: there is no {FileOf(plan)}");

    /// <summary>Returns a level that can be won. The editor also saves boards with arrows that can't leave.</summary>
    /// <inheritdoc cref="Read"/>
    public LevelDto ReadSolvable(PlannedLevel plan)
    {
        var level = Read(plan);
        var puzzle = new Puzzle(level);
        return puzzle.Solve().Leaving == puzzle.Lines.Length
            ? level
            : throw new InvalidDataException($"{plan.Source}: not all arrows of {plan.Name} can leave. Check it in the level editor");
    }

    /// <summary>Whether the level is to be generated, but its file has a board that wasn't.</summary>
    public bool IsChangedByHand(PlannedLevel plan) =>
        !plan.IsMadeByHand && File.Exists(PathOf(plan)) && ChecksumOf(File.ReadAllText(PathOf(plan))) != _checksums.GetValueOrDefault(plan.Name);

    /// <summary>Writes the generated boards with their checksums, and the lists of all levels.</summary>
    public void Write(MadeLevel[] campaign, MadeLevel[] goldenPool)
    {
        MadeLevel[] all = [.. campaign, .. goldenPool];
        foreach (var level in all.Where(static level => !level.Plan.IsMadeByHand))
        {
            var text = LevelText.Of(level.Board);
            Save(FileOf(level.Plan), text);
            _checksums[level.Plan.Name] = ChecksumOf(text);
        }
        Save(ChecksumFile, string.Concat(_checksums.OrderBy(static entry => entry.Key, StringComparer.Ordinal).Select(static entry => $"{entry.Key} {entry.Value}\n")));
        Save("content/config/config_levels.json", $$"""
            {
              "RepeatLevelsFrom": {{RepeatLevelsFrom}},
              "Levels": {{List(campaign.Select(Entry))}}
            }

            """);
        Save("content/config/config_golden_pool_levels.json", $$"""
            {
              "Levels": {{List(goldenPool.Select(Entry))}}
            }

            """);
        // Only the levels of the golden pool are ever mirrored.
        var upright = goldenPool.Select(static level => level.Plan).Where(static plan => !plan.MayFlipVertically);
        Save("content/config/config_levels_flip_info.json", $$"""
            {
              "LevelFlipInfos": {{List(upright.Select(plan =>
                  $$"""{"LevelLabel": "{{plan.Name}}", "IsHFlipDisabled": {{(plan.MayFlipHorizontally ? "false" : "true")}}, "IsVFlipDisabled": true}"""))}}
            }

            """);
    }

    static string Entry(MadeLevel level) =>
        $$"""{"LevelName": "{{level.Plan.Name}}", "LoseCondition": "{{level.Plan.LoseCondition}}", "Value": {{level.Limit}}, "Difficulty": "{{level.Plan.Label}}", "ColorStyle": "{{level.Plan.Colours}}", "Label": ""}""";

    static string List(IEnumerable<string> entries) => entries.Any() ? $"[\n    {string.Join(",\n    ", entries)}\n  ]" : "[]";

    static Dictionary<string, string> ReadChecksums(string path) => File.Exists(path)
        ? File.ReadLines(path).Select(static line => line.Split(' ')).ToDictionary(static words => words[0], static words => words[^1])
        : [];

    /// <summary>Returns the checksum of a board's text, whose line endings depend on the system.</summary>
    static string ChecksumOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ReplaceLineEndings("\n"))));

    static string FileOf(PlannedLevel plan) => $"content/levels/{plan.Name}.json";

    string PathOf(PlannedLevel plan) => Path.Combine(project, FileOf(plan));

    void Save(string file, string text) => File.WriteAllText(Path.Combine(project, file), text.ReplaceLineEndings("\n"));
}
