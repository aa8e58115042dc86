using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Look;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

[Template("Boosters/MagnetBoosterView.prefab")]
partial class MagnetBoosterView
{
    const string ActionState = "MagnetAction", RestState = "Rest";

    /// <summary>
    /// The magnet's size, its distance from the lower edge while it pulls, and how far below that it rests, behind the boosters'
    /// panel. In canvas units.
    /// </summary>
    const float Size = 420, Bottom = 270, Depth = 620;

    /// <summary>
    /// The time at which the first arrow starts, the duration of each flight, and the delay between two arrows.
    /// </summary>
    const float PullTime = 0.2f, FlightSeconds = 0.7f, StepSeconds = 0.07f;

    /// <summary>The times at which the first arrow and the last one arrive.</summary>
    const float ArrivalTime = PullTime + FlightSeconds, EndTime = ArrivalTime + (MaxArrivals - 1) * StepSeconds;

    /// <summary>
    /// The highest number of arrows that arrive one by one. Further ones arrive together with the last of them.
    /// </summary>
    const int MaxArrivals = 5;

    readonly StateMachine _animator = new();
    readonly Transform _uiAttractionPoint, _shakeTarget;
    readonly SceneObject _magnetGlowObject;

    public MagnetBoosterView()
    {
        Active = false;
        UiComponent magnet, shaken, glow, poles;
        Add(new Area
        {
            Place = Place.Bottom(Bottom, Size, Size),
            Children =
            [
                magnet = new Area
                {
                    Children =
                    [
                        shaken = new Area
                        {
                            Children =
                            [
                                glow = new Image { Picture = new Halo(), Place = Place.Centre(2 * Size, 2 * Size) },
                                new Icon { Picture = Data.Configs.Visual.GetItemVisualData(BoosterType.Magnet)!.Sprite, Place = Place.Centre(Size, Size) },
                                poles = new Area { Place = Place.Centre(0, 0, y: -0.22f * Size) },
                            ],
                        },
                    ],
                },
            ],
        });
        _shakeTarget = shaken.Transform;
        _magnetGlowObject = glow.Object;
        _uiAttractionPoint = poles.Transform;
        Object.Add(_animator);
        var behaviour = new MagnetViewAnimation();
        behaviour.Ended += OnAnimationEnded;
        _animator.States = [new State(RestState), new State(ActionState, MakeActionClip(magnet.Transform)) { Behaviour = behaviour }.Then(RestState)];
    }

    Clip MakeActionClip(Transform magnet)
    {
        var below = new Vector3(0, -Depth, 0);
        var clip = new Clip(ActionState, seconds: 1.5f)
            .Place(magnet, (0, below), (0.28f, default, Ease.OutBack), (EndTime, default), (1.5f, below, Ease.InCubic))
            .Scale(magnet, (ArrivalTime, 1), (ArrivalTime + 0.08f, 1.12f, Ease.OutQuad), (EndTime, 1))
            .Number(value => _pullingSeconds = value, (PullTime, 0), (EndTime, EndTime - PullTime, Ease.Linear))
            .Call(0, static () => ServiceLocator.AudioService.Play("Magnet").Forget())
            .Call(ArrivalTime, ShakeElement)
            .Call(EndTime, DestroyRiruvu);
        for (var i = 0; i < MaxArrivals; i++)
        {
            var index = i;
            clip.Call(ArrivalTime + i * StepSeconds, () => PlayArrivalSound(index));
        }
        return clip;
    }
}
