using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows how the player fares in the lava quest, if there is news, and waits until they have seen it.</summary>
public sealed class LavaProgressInHomeElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var lava = ServiceLocator.LavaEventUI;
        var isDue = lava.IsNeedToShowProgress();
        lava.TryShowProgressAsync();
        // One thing at a time.
        context.Add(GameSequenceTags.BlockShowNoAds, isDue);
        await Wait.While(() => lava.IsShowProgress);
    }
}
