using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>Announces a completed stage while the gate to the next one opens.</summary>
[Template("RoadMap/StageCompletedPanel.prefab")]
public sealed class StageCompletedPanel : UiComponent
{
    /// <summary>
    /// The distance from the middle of the map down to the panel, where it covers neither a level nor the gate.
    /// </summary>
    const float BelowMiddle = 508;

    public StageCompletedPanel()
    {
        Place = Place.Centre(0, 0, y: BelowMiddle);
        var ribbon = new TitleRibbon { Key = "RoadMap.StageCompleted" };
        ribbon.Place = Place.Centre(ribbon.Rect.Size);
        Add(ribbon);
    }

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    public void Initialize()
    {
        Transform.LocalScale = default;
        var show = Show().OnStart(static () => ServiceLocator.AudioService.Play("Win").Forget());
        new TweenSequence().Append(show).Pause(Settings.TimeShowPanel).Append(Hide()).LinkTo(this);
    }

    Tween Show() => Scale(Settings.PanelShowCurve, Settings.PanelShowDuration, Settings.PanelShowStartDelay);
    Tween Hide() => Scale(Settings.PanelHideCurve, Settings.PanelHideDuration, Settings.PanelHideStartDelay);

    /// <param name="curve">The scale of the panel over time.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="delay">In seconds.</param>
    Tween Scale(Curve curve, float duration, float delay) =>
        Tween.Float(0, 1, duration, share => Transform.LocalScale = new(curve.Evaluate(share))).Ease(Ease.Linear).Delay(delay).Target(Transform);
}
