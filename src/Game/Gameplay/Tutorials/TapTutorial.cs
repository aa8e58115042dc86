using Engine.Assets;
using Look;

namespace Gameplay.Tutorials;

/// <summary>
/// Creates the tutorial of the first level, which shows that a tapped arrow flies off, and that its path must be free.
/// </summary>
static class TapTutorial
{
    /// <summary>The upper edge of the advice, between the counters and the first board, which is low. In canvas units.</summary>
    const float AdviceTop = 440;

    [Template("Tutorials/TapTutorial.prefab")]
    static TutorialController Make()
    {
        var (firstArrow, middle) = (new ArrowPositionProvider(arrowIndex: 0), new ViewportPositionProvider());
        var (firstEscape, nextEscape) = (new OnAnyArrowCollectedEventProvider(), new OnAnyArrowCollectedEventProvider());
        var finger = new FingerTutorialElement { Children = [Say("Tutorial.Tap")] };
        // The provider subscribes to the board when the rule is first shown, so the arrow that finishes the first step doesn't
        // finish this one too.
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
