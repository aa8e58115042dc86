using Engine.Assets;
using Look;

namespace Gameplay.Tutorials;

/// <summary>For the first level: a clicked arrow flies, and it needs a free way.</summary>
static class TapTutorial
{
    /// <summary>Between the counters and the first board, which is low.</summary>
    const float AdviceTop = 440;

    [Template("Tutorials/TapTutorial.prefab")]
    static TutorialController Make()
    {
        var (firstArrow, middle) = (new ArrowPositionProvider(0), new ViewportPositionProvider());
        var (firstEscape, nextEscape) = (new OnAnyArrowCollectedEventProvider(), new OnAnyArrowCollectedEventProvider());
        var finger = new FingerTutorialElement { Children = [Say("Tutorial.Tap")] };
        // It comes into the scene when it is shown, so the first escape isn't the next one.
        var rule = new ViewTutorialElement { Children = [Say("Tutorial.FreeWay")], With = [nextEscape] };
        return new()
        {
            Stage = new() { SortingOrder = TutorialLayers.BelowScreens, Children = [finger, rule], With = [firstArrow, middle, firstEscape] },
            Tutorials =
            [
                new("Tap",
                    new FingerAttentionTutorialStep { PositionProvider = firstArrow, FinishEventProvider = firstEscape, Finger = finger, IsSettingsAvailable = true },
                    new ViewElementTutorialStep { PositionProvider = middle, FinishEventProvider = nextEscape, View = rule, IsSettingsAvailable = true }),
            ],
        };
    }

    static Advice Say(string key) => new() { BelowCounters = AdviceTop, Key = key };
}
