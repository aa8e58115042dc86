using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Moves the camera to the board.</summary>
public sealed class ShowLevel : LastingElement
{
    /// <summary>The delay for players who come from the home screen, in seconds. It is shorter than the usual one.</summary>
    const float ShortDelay = 0.2f;

    protected override Task Run(Dictionary<string, object?> context)
    {
        var isShort = context.GetValueOrDefault(GameSequenceTags.StartLevelFromMainMenu) is true;
        return ServiceLocator.BrannockGameLevel.ShowLevel(isShort ? ShortDelay : Data.Configs.Camera.DelayShowLevel);
    }
}
