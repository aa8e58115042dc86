using DataStorage;
using Engine.Assets;
using Kesh.Services.Ui;
using Services;

namespace UI.Screens;

/// <summary>Announces a level with a time limit, and closes by itself.</summary>
[Template(ScreenNames.TimeLevelInitialScreen)]
public sealed partial class TimeLevelInitialScreen : BaseScreen
{
    /// <summary>The time until the screen closes, in seconds.</summary>
    public float ShowTimeout { get; init; } = 1.5f;

    public override void Init()
    {
        _timeLeftText.Text = $"{GetTimeLeft():mm\\:ss}";
        ServiceLocator.Timer.Delay.AddListener(Close, ShowTimeout);
    }

    public override void DeInit()
    {
        ServiceLocator.Timer.Delay.RemoveListener(Close);
        base.DeInit();
    }

    /// <summary>Returns the level's time limit, or the rest of it if the level is continued.</summary>
    static TimeSpan GetTimeLeft()
    {
        var remaining = Data.Meta.RemainingLevelValue.Value;
        return TimeSpan.FromSeconds(remaining > 0 ? remaining : LevelService.GetCurrentLevelData().Value);
    }
}
