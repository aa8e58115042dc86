using DataStorage;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services;

/// <summary>
/// Manages what the player can buy during a level: more moves, time or stars, their prices and how often they are for sale.
/// </summary>
public sealed class AdditionalReviveService(AdditionalReviveConfig config) : IService
{
    const string StepsTitle = "Additional.Steps.RevivePopup.Label.Title";
    const string TimeTitle = "Additional.Time.RevivePopup.Label.Title";
    const string StarsTitle = "Additional.Stars.RevivePopup.Label.Title";
    const string StepsDescription = "Additional.Steps.RevivePopup.Label.Description";
    const string TimeDescription = "Additional.Time.RevivePopup.Label.Description";
    const string StarsDescription = "Additional.Stars.RevivePopup.Label.Description";
    const string StepsLeft = "Steps.Left.Label";
    const string TimeLeft = "Time.Left.Label";

    const int Unlimited = -1;

    static Meta Meta => Data.Meta;

    public bool IsEnabled => config.Enable && Meta.CurrentLevel.Value >= config.StartLevel;

    /// <summary>Returns how often the player has bought moves, time or stars during the current level.</summary>
    public int GetPurchaseCount(LoseConditionType condition) => CounterOf(condition).Value;

    /// <summary>Returns whether the player can still buy moves, time or stars. What has no price isn't for sale.</summary>
    public bool GetStateRevive(LoseConditionType condition)
    {
        var maxRevives = config.GetCountRevives(condition);
        return IsEnabled && (maxRevives == Unlimited || GetPurchaseCount(condition) < maxRevives) && config.GetAdditionalData(condition) is { RevivePrices.Length: > 0 };
    }

    /// <summary>Returns how the next purchase can be paid for: with gold, with an advertisement, or with either.</summary>
    public ViewVariants GetReviveVariant(LoseConditionType condition) => config.GetReviveVariant(condition, GetPurchaseCount(condition));

    /// <summary>Returns the price in gold.</summary>
    public int GetPrice(LoseConditionType condition) => config.GetRevivePrice(condition, GetPurchaseCount(condition));

    /// <summary>Returns the number of moves, seconds or stars that the player gets.</summary>
    public int GetAmount(LoseConditionType condition) => config.GetReviveAmount(condition);

    /// <inheritdoc cref="AdditionalReviveConfig.GetReviveBounceAtValue"/>
    public int GetBounceThreshold(LoseConditionType condition) => config.GetReviveBounceAtValue(condition);

    public void OnPurchased(LoseConditionType condition) => CounterOf(condition).Value++;

    /// <summary>Resets the purchase counts at the end of a level.</summary>
    public void ResetProgress()
    {
        Meta.AdditionalReviveStepsCount.Value = 0;
        Meta.AdditionalReviveTimeCount.Value = 0;
        Meta.AdditionalReviveStarsCount.Value = 0;
    }

    public string GetTitleKey(LoseConditionType condition) => condition switch
    {
        LoseConditionType.Stars => StarsTitle,
        LoseConditionType.Time => TimeTitle,
        _ => StepsTitle,
    };

    public string GetDescriptionKey(LoseConditionType condition) => condition switch
    {
        LoseConditionType.Stars => StarsDescription,
        LoseConditionType.Time => TimeDescription,
        _ => StepsDescription,
    };

    /// <summary>Returns the key of the label for the remaining amount. Stars have none of their own, and use that of the moves.</summary>
    public string GetLeftNameKey(LoseConditionType condition) => condition == LoseConditionType.Time ? TimeLeft : StepsLeft;

    static PlayerPrefsInt CounterOf(LoseConditionType condition) => condition switch
    {
        LoseConditionType.Stars => Meta.AdditionalReviveStarsCount,
        LoseConditionType.Time => Meta.AdditionalReviveTimeCount,
        _ => Meta.AdditionalReviveStepsCount,
    };
}
