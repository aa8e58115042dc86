using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Moves the camera to the board, and shows the guide lines and the hint of a resumed level if they were paid for.</summary>
public sealed class ShowLevel : LastingElement
{
    /// <summary>
    /// The delay in seconds for sequences that mark their start as one from the home screen. None of the game's does so yet.
    /// </summary>
    const float ShortDelay = 0.2f;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isShort = context.GetValueOrDefault(GameSequenceTags.StartLevelFromMainMenu) is true;
        await ServiceLocator.BrannockGameLevel.ShowLevel(isShort ? ShortDelay : Data.Configs.Camera.DelayShowLevel);
        var guideLines = ServiceLocator.BoosterGuideLines;
        if (guideLines.Activated)
            guideLines.Switch();
        ServiceLocator.BoosterHint.ShowAgain();
    }
}
