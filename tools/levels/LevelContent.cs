using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>Writes the files of levels and of their lists to the content folder.</summary>
public sealed class LevelContent(string folder)
{
    /// <summary>The index of the level with which the campaign continues after the last one.</summary>
    const int RepeatLevelsFrom = 50;

    public void Write(PlannedLevel plan, LevelDto level) => Save($"levels/{plan.Name}.json", LevelText.Of(level));

    public void WriteLists(IEnumerable<(PlannedLevel Plan, int Limit)> campaign, IEnumerable<(PlannedLevel Plan, int Limit)> goldenPool)
    {
        Save("config/config_levels.json", $$"""
            {
              "RepeatLevelsFrom": {{RepeatLevelsFrom}},
              "Levels": {{List(campaign.Select(Entry))}}
            }

            """);
        Save("config/config_golden_pool_levels.json", $$"""
            {
              "Levels": {{List(goldenPool.Select(Entry))}}
            }

            """);
        var upright = campaign.Concat(goldenPool).Select(static level => level.Plan).Where(static plan => !plan.MayFlipVertically);
        Save("config/config_levels_flip_info.json", $$"""
            {
              "LevelFlipInfos": {{List(upright.Select(plan =>
                  $$"""{"LevelLabel": "{{plan.Name}}", "IsHFlipDisabled": {{(plan.MayFlipHorizontally ? "false" : "true")}}, "IsVFlipDisabled": true}"""))}}
            }

            """);
    }

    static string Entry((PlannedLevel Plan, int Limit) level) =>
        $$"""{"LevelName": "{{level.Plan.Name}}", "LoseCondition": "{{level.Plan.LoseCondition}}", "Value": {{level.Limit}}, "Difficulty": "{{level.Plan.Label}}", "ColorStyle": "{{level.Plan.Colours}}", "Label": ""}""";

    static string List(IEnumerable<string> entries) => $"[\n    {string.Join(",\n    ", entries)}\n  ]";

    void Save(string file, string text) => File.WriteAllText(Path.Combine(folder, file), text.ReplaceLineEndings("\n"));
}
