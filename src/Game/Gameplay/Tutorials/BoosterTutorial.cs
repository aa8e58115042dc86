using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using UI.Components.BaseUIComponent;
using UI.Components.Boosters;

namespace Gameplay.Tutorials;

/// <summary>
/// Creates the tutorials in which the player tries a new booster. Everything but its button is dimmed until they press it.
/// </summary>
static class BoosterTutorial
{
    /// <summary>The distance from the middle of the button to the advice, which leaves room for the hand.</summary>
    const float AdviceDistance = 222;

    [Template("Tutorials/HintTutorial.prefab")]
    static TutorialController Hint() => Make(BoosterType.Hint);

    [Template("Tutorials/GuidelinesTutorial.prefab")]
    static TutorialController Guidelines() => Make(BoosterType.Guidelines);

    [Template("Tutorials/HammerTutorial.prefab")]
    static TutorialController Hammer() => Make(BoosterType.Hammer);

    [Template("Tutorials/MagnetTutorial.prefab")]
    static TutorialController Magnet() => Make(BoosterType.Magnet);

    static TutorialController Make(BoosterType booster)
    {
        // The advice becomes as wide as its text.
        var bubble = new Advice { Key = $"Tutorial.{booster}", Place = Place.Centre(width: 0, Advice.Height) };
        var fade = new TutorialFade(description: bubble.Label);
        var finger = new FingerTutorialElement { IsFromAbove = true };
        var advice = new Callout(bubble);
        var guidance = Fading([advice, finger]);
        guidance.Active = false;
        // Dims the board at once, so that it doesn't light up between the popup that introduces the booster and the guidance.
        var cover = Fading([fade, guidance]);
        var stage = new Canvas { SortingOrder = TutorialLayers.AboveScreens, Children = [cover] };
        return new()
        {
            // The booster may be switched off, and then has no button.
            CanBegin = BoostersPresenter.GetShown(Data.Configs.Boosters, Data.Boosters).Any(shown => shown.Type == booster),
            Stage = stage,
            Tutorials =
            [
                new($"{booster}",
                    new HighlightBoosterButton { BoosterType = booster, Canvas = stage, Fade = fade, Advice = advice, AdviceDistance = AdviceDistance },
                    new ShowSceneObject(guidance.Object),
                    new ShowFingerOnBoosterButtonStep { BoosterType = booster, Finger = finger },
                    new WaitBoosterButtonClickStep { BoosterType = booster },
                    new UnhighlightBoosterButton { BoosterType = booster },
                    new HideSceneObject(cover.Object)),
            ],
        };
    }

    static UIElement Fading(UiComponent[] children) => new()
    {
        ShowImmediately = false,
        With = [new CanvasGroup()],
        Animation = new FadeShowHideAnimationDefault(),
        Children = children,
    };
}
