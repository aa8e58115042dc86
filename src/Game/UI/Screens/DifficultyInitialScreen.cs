using DataStorage;
using Kesh.Services.Ui;
using Services;

namespace UI.Screens;

/// <summary>Announces a hard level and closes by itself.</summary>
public sealed partial class DifficultyInitialScreen : BaseScreen
{
    /// <summary>The time until the screen closes, in seconds.</summary>
    public float ShowTimeout { get; init; } = 1.5f;

    public override void Init()
    {
        _reward.Say("Announcement.Reward", Data.Configs.Core.GetLevelRewardByLevelDifficulty(LevelService.GetCurrentLevelData().Difficulty));
        ServiceLocator.Timer.Delay.AddListener(Close, ShowTimeout);
    }

    public override void DeInit()
    {
        ServiceLocator.Timer.Delay.RemoveListener(Close);
        base.DeInit();
    }
}
