using Engine.Assets;
using Look;

namespace Gameplay.Tutorials;

/// <summary>Creates the tutorial of the second level, which explains the counters above the board.</summary>
static class CountersTutorial
{
    /// <summary>The upper edge of the advice, between the counters and the board, in canvas units.</summary>
    const float AdviceTop = 352;

    [Template("Tutorials/CountersTutorial.prefab")]
    static TutorialController Make()
    {
        var (middle, firstEscape) = (new ViewportPositionProvider(), new OnAnyArrowCollectedEventProvider());
        var advice = new Advice { Key = "Tutorial.Counters", BelowCounters = AdviceTop };
        var rule = new ViewTutorialElement { Children = [advice] };
        return new()
        {
            AdviceBottom = AdviceTop + advice.PreferredSize.Y,
            Stage = new() { SortingOrder = TutorialLayers.BelowScreens, Children = [rule], With = [middle, firstEscape] },
            Tutorials =
            [
                new("Counters",
                    // Begins normal play, which shows the counters.
                    new PlayTutorialStep { IsSettingsAvailable = true },
                    new ViewElementTutorialStep { PositionProvider = middle, FinishEventProvider = firstEscape, View = rule, IsSettingsAvailable = true }),
            ],
        };
    }
}
