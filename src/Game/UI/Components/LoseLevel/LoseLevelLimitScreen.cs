using Engine.Assets;
using Engine.Interface;
using Kesh.Extensions;
using Look;

namespace UI.Components.LoseLevel;

/// <summary>Sells more moves or seconds: many for gold, or a few for watching a video.</summary>
public abstract class LoseLevelLimitScreen : LoseLevelScreenBase
{
    readonly Label _goldText = new Title(), _adText = new Title();

    private protected LoseLevelLimitScreen(string unitKey) => AddWindow(height: 902,
        new ReviveWay(_goldText, unitKey, _goldButton) { Place = Place.TopBar(ReviveWay.Height, 397, Sides) },
        new ReviveWay(_adText, unitKey, _adButton) { Place = Place.TopBar(ReviveWay.Height, 605, Sides) });

    protected override void OnInit(LoseLevelData data)
    {
        base.OnInit(data);
        _goldText.Text = $"+{data.ExtraValue.GoldValue.Grouped()}";
        _adText.Text = $"+{data.ExtraValue.AdsValue.Grouped()}";
    }
}

[Template(ScreenNames.LoseLevelStepsScreen)]
public sealed class LoseLevelStepsScreen() : LoseLevelLimitScreen("Lose.Steps.Unit");

[Template(ScreenNames.LoseLevelTimeScreen)]
public sealed class LoseLevelTimeScreen() : LoseLevelLimitScreen("Lose.Time.Unit");
