using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Services.Ui;
using Look;
using Services;
using UI.RoadMap;

namespace UI.Components;

/// <summary>
/// Gives the button on the same object the colour of the level that it starts. For a replay, the colour depends on the level's
/// stars, but hard levels and those with a time limit keep theirs.
/// </summary>
public sealed class PlayButtonLevelViewComponent : UiComponent, ISubpanelController
{
    public void Init() => ChosenLevel.Follow(SetUp);
    public void DeInit() => ChosenLevel.Leave(SetUp);
    public void SetVisible(bool visible) => Active = visible;

    public void SetUp(int level) => Get<ButtonStyleComponent>()!.SetUp(StyleOf(level));

    static ColorStyleType StyleOf(int level) => LevelService.GetLevelData(level) switch
    {
        { Difficulty: EDifficultyType.Hard } => ColorStyleType.Hard,
        { Difficulty: EDifficultyType.SuperHard } => ColorStyleType.SuperHard,
        { LoseCondition: LoseConditionType.Time } => ColorStyleType.Blue,
        _ when level >= Data.Meta.CurrentLevel.Value => ColorStyleType.Blue,
        _ => Data.Meta.RoadMapData.GetCountStars(level) >= RoadMapService.MaxStarsInLevel ? ColorStyleType.Green : ColorStyleType.Replay,
    };
}
