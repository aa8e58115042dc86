using Engine.Assets;
using Engine.Interface;
using Gameplay.Level;
using Services;

namespace UI.Components.LoseLevel;

/// <summary>Sells more moves or seconds: many for gold, or a few for watching a video, if that is offered.</summary>
public abstract class LoseLevelLimitScreen : LoseLevelScreenBase
{
    readonly ReviveWay _goldWay, _adWay;

    private protected LoseLevelLimitScreen(LoseConditionType condition) => AddWindow(height: OffersVideo ? 902 : 694,
        _goldWay = new(condition, _goldButton) { Place = Place.TopBar(ReviveWay.Height, 397, Sides) },
        _adWay = new(condition, _adButton) { Place = Place.TopBar(ReviveWay.Height, 605, Sides), Active = OffersVideo });

    protected override void OnInit(LoseLevelData data)
    {
        base.OnInit(data);
        _goldWay.ShowAmount("+", data.ExtraValue.GoldValue);
        _goldWay.BringsStars = ServiceLocator.Score is { } stars && stars.CurrentValue < stars.MaxValue;
        _adWay.ShowAmount("+", data.ExtraValue.AdsValue);
    }
}

[Template(ScreenNames.LoseLevelStepsScreen)]
public sealed class LoseLevelStepsScreen() : LoseLevelLimitScreen(LoseConditionType.Steps);

[Template(ScreenNames.LoseLevelTimeScreen)]
public sealed class LoseLevelTimeScreen() : LoseLevelLimitScreen(LoseConditionType.Time);
