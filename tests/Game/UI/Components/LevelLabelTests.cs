using DataStorage;
using Driver;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using Services;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class LevelLabelTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();

    public LevelLabelTests()
    {
        Data.Meta.RoadMapData.LoadWonLevels(upTo: 19);
        Data.Configs.Levels.InitWithRemote("""
            {"Levels": [{}, {}, {}, {}, {"Difficulty": "Hard"}, {"LoseCondition": "Time"}, {"Difficulty": "SuperHard", "LoseCondition": "Time"}, {}, {}, {}]}
            """);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The modifier is -1 on the win screen, where the current level is already the one after the win.</summary>
    [Theory]
    [InlineData(true, 12, 12, 0, "Level 13", "Level 12")]       // the first label shows the level after the chosen one
    [InlineData(false, 12, 12, 0, "Level 12", "Level 12")]
    [InlineData(true, 30, 5, -1, "Level 5", "Level 5")]         // level 5 was replayed
    [InlineData(false, 30, 5, -1, "Level 29", "Level 29")]      // without a road map, no level is replayed
    public void LabelsShowTheNumberOfTheirLevel(bool hasRoadMap, int current, int chosen, int modifier, string currentLevelLabel, string winScreenLabel)
    {
        Data.Configs.RoadMap.InitWithRemote($$"""{"Enable": {{(hasRoadMap ? "true" : "false")}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        Data.Meta.CurrentLevel.Value = current;
        Data.Meta.RoadMapData.SetCurrentLevel(chosen);
        Assert.Equal(currentLevelLabel, _game.Show(new Text { With = [new CurrentLevelNumberLabelComponent { ModifierValue = modifier }] }).Text);
        Assert.Equal(winScreenLabel, _game.Show(new Text { With = [new WinScreenLevelNumberLabelComponent { ModifierValue = modifier }] }).Text);
    }

    [Theory]
    [InlineData(10, 0, ColorStyleType.Normal)]
    // An earlier level is green if all its stars were won. Levels 5 to 7 are hard or have a time limit, which counts more.
    [InlineData(4, 3, ColorStyleType.Green)]
    [InlineData(4, 2, ColorStyleType.Replay)]
    [InlineData(5, 3, ColorStyleType.Hard)]
    [InlineData(6, 2, ColorStyleType.Normal)]
    [InlineData(7, 2, ColorStyleType.SuperHard)]
    public void ThePlayButtonShowsTheDifficultyOfTheLevel(int level, int stars, ColorStyleType expected)
    {
        Data.Meta.CurrentLevel.Value = 10;
        Data.Meta.RoadMapData.ResetLevelBlocksData();
        Data.Meta.RoadMapData.SetCurrentLevelData(level, loopedIndex: level - 1, poolOrder: 0, LevelSource.UsualLevels);
        Data.Meta.RoadMapData.TryUpdateCountStars(level, stars, out _);
        var button = _game.Show(new PlayLevelButtonComponent());
        button.Init();
        Data.Meta.RoadMapData.SetCurrentLevel(level);
        Assert.Equal((Say("PopUp.Pause.Level", level), ButtonColors.Of(expected)), (button.Level.Text, button.Colors));
        // After DeInit, the button no longer follows the road map.
        button.DeInit();
        Data.Meta.RoadMapData.SetCurrentLevel(1);
        Assert.Equal((Say("PopUp.Pause.Level", level), ButtonColors.Of(expected)), (button.Level.Text, button.Colors));
    }

    [Theory]
    [InlineData(EDifficultyType.Default, "", 0, false)]
    [InlineData(EDifficultyType.Hard, "HomeScreen.Difficulty.Title.Hard", ColorPreset.Hard, true)]
    [InlineData(EDifficultyType.SuperHard, "HomeScreen.Difficulty.Title.SuperHard", ColorPreset.SuperHard, true)]
    public void OnlyHardLevelsShowTheirDifficulty(EDifficultyType difficulty, string key, ColorPreset color, bool isMarked)
    {
        var text = key.Length == 0 ? "" : Say(key);
        Data.Gameplay.CurrentDifficulty = difficulty;
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{"Difficulty": "{{difficulty}}"}]}""");
        var label = _game.Show(new Text { With = [new LevelDifficultyTextComponent()] });
        Assert.Equal(text, label.Text);
        Assert.Equal(isMarked ? ColorsConfig.Instance.GetColorByIndexPreset((int)color, isDarkTheme: true) : default, label.Color);

        var panel = _game.Show(new DifficultyPanel());
        panel.SetDifficultyText();
        panel.UpdateViewDifficulty();
        Assert.Equal((isMarked, text), (panel.Active, panel.Object.Find<Label>(inactiveToo: true)!.Text));
    }
}
