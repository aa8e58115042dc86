using System.Numerics;
using Engine.Assets;
using Engine.Clips;
using Engine.Interface;
using Look;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>Creates the tutorial of the first large board, which shows how to zoom and how to move the view.</summary>
static class PinchTutorial
{
    /// <summary>The lower edge of the advice, which is shown where the boosters are afterwards, in canvas units.</summary>
    const float AdviceBottom = 150;

    [Template("Tutorials/PinchTutorial.prefab")]
    static TutorialController Make()
    {
        var middle = new ViewportPositionProvider();
        var (zoom, drag) = (new OnZoomChangeDetectedEventProvider(), new OnDragDetectedEventProvider());
        var mouse = new TurningWheel();
        var zoomMessage = new ViewTutorialElement { Children = [Say("Tutorial.Zoom", mouse)], Animator = mouse.Animator, AnimationName = TurningWheel.Turning };
        var finger = new FingerTutorialElement();
        var dragMessage = new UIElement { Children = [Say("Tutorial.Drag")], ShowOnStart = false };
        return new()
        {
            AdviceTop = AdviceBottom + Advice.Height,
            Stage = new() { SortingOrder = TutorialLayers.BelowScreens, Children = [zoomMessage, dragMessage, finger], With = [middle, zoom, drag] },
            Tutorials =
            [
                new("Zoom",
                    new ViewElementTutorialStep { PositionProvider = middle, FinishEventProvider = zoom, View = zoomMessage, IsSettingsAvailable = true },
                    new FigureSwipeTutorialStep
                    {
                        PositionProvider = middle,
                        FinishEventProvider = drag,
                        Finger = finger,
                        Message = dragMessage,
                        SwipeFinishPointOffset = new Vector2(-260, 120),
                        IsSettingsAvailable = true,
                    }),
            ],
        };
    }

    // The advice becomes as wide as its content.
    static Advice Say(string key, params UiComponent[] picture) =>
        new() { Place = Place.Bottom(AdviceBottom, width: 0, Advice.Height), Children = picture, Key = key };

    /// <summary>A picture of a mouse with an animated wheel.</summary>
    sealed class TurningWheel : UiComponent
    {
        public const string Turning = "Turning";

        public TurningWheel()
        {
            Place = Place.Centre(96, 96);
            var notch = new Card { Style = ColorStyleType.Normal, Place = Place.Centre(12, 16, y: -21) };
            Add(new Icon("mouse"), notch);
            // In a clip, y points up.
            var turn = new Clip(Turning, seconds: 0.9f) { Loops = true }
                .Place(notch.Transform, (0, new(0, 13, 0)), (0.5f, new(0, 29, 0)))
                .Alpha(notch, (0, 0), (0.1f, 1), (0.4f, 1), (0.5f, 0));
            Animator = Object.Add(new StateMachine { States = [new("Resting"), new(Turning, turn)] });
        }

        public StateMachine Animator { get; }
    }
}
