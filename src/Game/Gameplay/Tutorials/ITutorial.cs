namespace Gameplay.Tutorials;

/// <summary>What the player may use while a tutorial runs.</summary>
public interface ITutorial
{
    bool IsGamePlayInputsAvailable();
    bool IsGameTopPanelAvailable();
    bool IsPauseAvailable();
    bool IsGameBoostersPanelAvailable();
}
