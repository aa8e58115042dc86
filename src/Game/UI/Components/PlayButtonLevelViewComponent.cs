using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Services.Ui;
using Services;
using UI.RoadMap;

namespace UI.Components;

/// <summary>Shows by the colour of the button on the same object what kind of level it leads to.</summary>
public sealed class PlayButtonLevelViewComponent : UiComponent, ISubpanelController
{
    public void Init() => ChosenLevel.Follow(SetUp);
    public void DeInit() => ChosenLevel.Leave(SetUp);
    public void SetVisible(bool visible) => Active = visible;

    public void SetUp(int level)
    {
        var style = StyleOf(level);
        Get<ButtonStyleComponent>()!.SetUp(style, style);
    }

    static ColorStyleType StyleOf(int level) => LevelService.GetLevelData(level) switch
    {
        { Difficulty: EDifficultyType.Hard } => ColorStyleType.Hard,
        { Difficulty: EDifficultyType.SuperHard } => ColorStyleType.SuperHard,
        { LoseCondition: LoseConditionType.Time } => ColorStyleType.Blue,
        _ when level >= Data.Meta.CurrentLevel.Value => ColorStyleType.Blue,
        _ => Data.Meta.RoadMapData.GetCountStars(level) >= RoadMapService.MaxStarsInLevel ? ColorStyleType.Green : ColorStyleType.Replay,
    };
}
