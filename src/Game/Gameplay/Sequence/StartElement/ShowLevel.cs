using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Leads the player's view to the board.</summary>
public sealed class ShowLevel : LastingElement
{
    /// <summary>In seconds, for players who come from the home screen and have waited already.</summary>
    const float ShortDelay = 0.2f;

    protected override Task Run(Dictionary<string, object?> context)
    {
        var isShort = context.GetValueOrDefault(GameSequenceTags.StartLevelFromMainMenu) is true;
        return ServiceLocator.BrannockGameLevel.ShowLevel(isShort ? ShortDelay : Data.Configs.Camera.DelayShowLevel);
    }
}
