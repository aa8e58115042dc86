namespace Gameplay.Tutorials;

/// <summary>
/// The controls that the player may use while a tutorial runs. The game itself only asks <see cref="IsPauseAvailable"/>.
/// </summary>
public interface ITutorial
{
    bool IsGamePlayInputsAvailable();
    bool IsGameTopPanelAvailable();
    bool IsPauseAvailable();
    bool IsGameBoostersPanelAvailable();
}
