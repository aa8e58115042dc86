using Engine.Assets;
using Engine.Interface;
using Look;

namespace Gameplay.Tutorials;

/// <summary>For the second level, the first that has them from the beginning: what the counters above the board count.</summary>
static class CountersTutorial
{
    /// <summary>Between the counters and the board.</summary>
    const float AdviceTop = 352;

    [Template("Tutorials/CountersTutorial.prefab")]
    static TutorialController Make()
    {
        var (middle, firstEscape) = (new ViewportPositionProvider(), new OnAnyArrowCollectedEventProvider());
        var rule = new ViewTutorialElement
        {
            Children = [new Advice { Place = Place.Top(AdviceTop, 0, Advice.Height), Children = [new Text { Key = "Tutorial.Counters" }] }],
        };
        return new()
        {
            AdviceBottom = AdviceTop + Advice.Height,
            Stage = new() { SortingOrder = TutorialLayers.BelowScreens, Children = [rule], With = [middle, firstEscape] },
            Tutorials =
            [
                new("Counters",
                    new PlayTutorialStep { IsSettingsAvailable = true },
                    new ViewElementTutorialStep { PositionProvider = middle, FinishEventProvider = firstEscape, View = rule, IsSettingsAvailable = true }),
            ],
        };
    }
}
