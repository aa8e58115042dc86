using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows the player's progress in the lava quest if it has changed, and waits until they have seen it.</summary>
public sealed class LavaProgressInHomeElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var lava = ServiceLocator.LavaEventUI;
        var isDue = lava.IsNeedToShowProgress();
        lava.TryShowProgressAsync();
        // Suppresses the offer to remove advertisements right after this screen.
        context.Add(GameSequenceTags.BlockShowNoAds, isDue);
        await Wait.While(() => lava.IsShowProgress);
    }
}
