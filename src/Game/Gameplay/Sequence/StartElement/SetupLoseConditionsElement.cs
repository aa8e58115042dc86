using DataStorage;
using Gameplay.Level;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Sets the limit by which the level can be lost, and resets or restores its score.</summary>
public sealed class SetupLoseConditionsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var score = ServiceLocator.Score;
        if (Data.Meta.HasSavedLevel)
            score?.Reset(Data.Meta.RemainingLevelScore.Value);
        else
            score?.Reset();

        var level = LevelService.GetCurrentLevelData();
        // Stars exist only with a road map. They can't be the level's limit if they are its score.
        var canBeLostByStars = score == null && Data.Configs.RoadMap.Enable;
        if (level.LoseCondition == LoseConditionType.Stars && !canBeLostByStars)
            // Changed in the level's own data, so that everything else that reads it uses the same limit.
            level.LoseCondition = LoseConditionType.Steps;
        // The saved level may have got another kind of limit since. Otherwise, the moves that were left would become seconds.
        if (Data.Meta.LoseCondition.Value != (int)level.LoseCondition)
            Data.Meta.RemainingLevelValue.Value = 0;
        Data.Meta.LoseCondition.Value = (int)level.LoseCondition;
        ServiceLocator.LoseConditionsController.SetConditions(level.LoseCondition switch
        {
            LoseConditionType.Steps => new LoseConditionSteps(),
            LoseConditionType.Time => new LoseConditionTimer(),
            LoseConditionType.Stars => new LoseConditionStars(),
            _ => null,
        });
    }
}
