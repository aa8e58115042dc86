using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using Services;

namespace UI.Components;

/// <summary>Shows the difficulty of a hard level; hidden for all other levels.</summary>
public sealed class DifficultyPanel : UiComponent
{
    readonly Tag _difficultyPanel = new() { Place = Place.Centre(Tag.FittingWidth, Tag.Height) };

    public DifficultyPanel()
    {
        Active = false;
        // The panel becomes as wide as its text.
        Place = Place.Centre(0, Tag.Height);
        Object.Add(new HorizontalList());
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        Add(_difficultyPanel);
    }

    public void SetDifficultyText()
    {
        var difficulty = LevelService.GetCurrentDifficulty();
        if (difficulty != EDifficultyType.Default)
            _difficultyPanel.Key = Data.Configs.DifficultyViewConfig.GetDifficultyKey(difficulty);
    }

    /// <summary>Shows or hides the panel, in the colour of the difficulty.</summary>
    public void UpdateViewDifficulty()
    {
        // The same difficulty as in SetDifficultyText.
        var difficulty = LevelService.GetCurrentLevelData().Difficulty;
        Active = difficulty != EDifficultyType.Default;
        _difficultyPanel.Style = difficulty == EDifficultyType.SuperHard ? ColorStyleType.SuperHard : ColorStyleType.Hard;
    }
}
