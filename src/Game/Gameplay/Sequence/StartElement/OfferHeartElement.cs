using Engine.Tasks;
using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Offers a heart to players who have none and need one to play. Waits while a gate of the road map opens, and so do the popups of
/// later elements.
/// </summary>
public sealed class OfferHeartElement : LastingElement
{
    /// <summary>The time in seconds for which the player sees the open gate before the offer.</summary>
    const float PauseAfterGate = 0.5f;

    static bool IsAtHome => ServiceLocator.UI.IsShown(ScreenNames.HomeScreen);

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var map = ServiceLocator.RoadMapService;
        var hasSeenGate = map.IsOpeningGate;
        await Wait.While(() => map.IsOpeningGate && IsAtHome);
        if (!IsAtHome || !RestartElement.IsHeartMissing)
            return;
        if (hasSeenGate)
        {
            // Without input, the invitation to the lava quest waits too.
            map.SetStateGraphicRaycaster(false);
            await Wait.Seconds(PauseAfterGate);
            map.SetStateGraphicRaycaster(true);
        }
        ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
    }
}
