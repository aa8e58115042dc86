using DataStorage;
using Gameplay.Level;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Says how the level can be lost, and gives it its stars.</summary>
public sealed class SetupLoseConditionsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var score = ServiceLocator.Score;
        score?.Reset(Data.Meta.HasSavedLevel ? Data.Meta.RemainingLevelScore.Value : 0);

        var level = LevelService.GetCurrentLevelData();
        // Where stars are a score, they can't be what the level is lost by.
        var canBeLostByStars = score == null && Data.Configs.RoadMap.Enable;
        if (level.LoseCondition == LoseConditionType.Stars && !canBeLostByStars)
            level.LoseCondition = LoseConditionType.Steps;
        ServiceLocator.LoseConditionsController.SetConditions(level.LoseCondition switch
        {
            LoseConditionType.Steps => new LoseConditionSteps(),
            LoseConditionType.Time => new LoseConditionTimer(),
            LoseConditionType.Stars => new LoseConditionStars(),
            _ => null,
        });
    }
}
