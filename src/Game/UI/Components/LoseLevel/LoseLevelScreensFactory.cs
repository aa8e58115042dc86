using Gameplay.Level;
using Kesh.Services.Ui;

namespace UI.Components.LoseLevel;

/// <summary>Offers the player who has lost a level to go on with it.</summary>
public interface ILoseLevelScreen : IScreenController
{
    /// <summary>The player has chosen, and has paid for it if need be.</summary>
    event Action<LoseScreenInteractionData>? Interacted;

    void Init(LoseLevelData data);
}

/// <summary>Has a screen for everything that can run out.</summary>
/// <param name="uiService">Shows them.</param>
/// <param name="showUniversalScreen">One for all of them instead.</param>
public sealed class LoseLevelScreensFactory(UiService uiService, bool showUniversalScreen)
{
    public Task<ILoseLevelScreen> Create(LoseConditionType conditionType) =>
        uiService.Show<ILoseLevelScreen>(showUniversalScreen ? ScreenNames.LoseLevelUniversalScreen : GetScreenName(conditionType));

    public void Close(ILoseLevelScreen screen) => uiService.Hide(screen);

    static string GetScreenName(LoseConditionType conditionType) => conditionType switch
    {
        LoseConditionType.Stars => ScreenNames.LoseLevelStarsScreen,
        LoseConditionType.Steps => ScreenNames.LoseLevelStepsScreen,
        LoseConditionType.Time => ScreenNames.LoseLevelTimeScreen,
        _ => throw new ArgumentOutOfRangeException(nameof(conditionType)),
    };
}
