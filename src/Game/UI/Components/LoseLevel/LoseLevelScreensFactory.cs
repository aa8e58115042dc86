using Gameplay.Level;
using Kesh.Services.Ui;

namespace UI.Components.LoseLevel;

/// <summary>A screen that offers the player to continue a lost level.</summary>
public interface ILoseLevelScreen : IScreenController
{
    /// <summary>Raised when the player has made a choice, and has paid if it costs something.</summary>
    event Action<LoseScreenInteractionData>? Interacted;

    void Init(LoseLevelData data);
}

/// <summary>Creates the screen that fits how the level was lost.</summary>
/// <param name="showUniversalScreen">Whether to show the same screen for all lost levels.</param>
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
