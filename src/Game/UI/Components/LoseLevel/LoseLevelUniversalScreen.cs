using DataStorage;
using Engine.Assets;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Extensions;

namespace UI.Components.LoseLevel;

/// <summary>Sells more of what has run out, the same amount for gold and for watching a video.</summary>
[Template(ScreenNames.LoseLevelUniversalScreen)]
public sealed partial class LoseLevelUniversalScreen : LoseLevelScreenBase
{
    public override void Init()
    {
        base.Init();
        foreach (var counter in _conditionCounters)
            counter.Init();
    }

    public override void DeInit()
    {
        foreach (var counter in _conditionCounters)
            counter.DeInit();
        base.DeInit();
    }

    protected override void OnInit(LoseLevelData data)
    {
        base.OnInit(data);
        // Always true in the game, which shows this screen only without the road map.
        if (!Data.Configs.RoadMap.Enable)
        {
            _adButton.Active = OffersVideo && data.ButtonVariants != ViewVariants.OnlyGold && Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value;
            _goldButton.Active = !_adButton.Active || data.ButtonVariants != ViewVariants.OnlyAd;
        }
        var amount = data.ExtraValue.GoldValue.Grouped();
        _restoreValueText.Text = data.ConditionType == LoseConditionType.Time ? $"+{amount}s" : $"+{amount}";
        // There is no description for stars.
        if (data.ConditionType != LoseConditionType.Stars)
            _descriptionText.Key = KeyOf("Description");
    }
}
