using DataStorage;
using Engine.Assets;
using Gameplay.Configs;
using Gameplay.Level;

namespace UI.Components.LoseLevel;

/// <summary>Sells more of whatever has run out: for gold or for a video, it is the same amount.</summary>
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
        if (!Data.Configs.RoadMap.Enable)
        {
            _goldButton.Active = data.ButtonVariants != ViewVariants.OnlyAd;
            _adButton.Active = data.ButtonVariants != ViewVariants.OnlyGold && Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value;
        }
        _restoreValueText.Text = data.ConditionType == LoseConditionType.Time ? $"+{data.ExtraValue.GoldValue}s" : $"+{data.ExtraValue.GoldValue}";
        // Stars speak for themselves.
        if (data.ConditionType != LoseConditionType.Stars)
            _descriptionText.Key = KeyOf("Description");
    }
}
