namespace Gameplay.Tutorials;

/// <summary>The controls that the player may use while a tutorial runs.</summary>
public interface ITutorial
{
    bool IsGamePlayInputsAvailable();
    bool IsGameTopPanelAvailable();
    bool IsPauseAvailable();
    bool IsGameBoostersPanelAvailable();
}
