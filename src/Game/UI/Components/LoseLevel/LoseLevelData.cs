using Gameplay.Configs;
using Gameplay.Level;

namespace UI.Components.LoseLevel;

/// <summary>The player's choice after losing a level: to give up, or one of the ways to pay for continuing.</summary>
public enum LoseScreenActionType { CloseScreenClicked, BuyReviveClicked, WatchAdsClicked, BuyOfferClicked }

/// <summary>The data for the screen of a lost level.</summary>
/// <param name="RiruvuLeft">The number of arrows left on the board.</param>
/// <param name="AdsPlacement">The placement of the advertisement that revives the level.</param>
/// <param name="RevivePrice">The price of a revive, in gold.</param>
/// <param name="ButtonVariants">
/// The ways to pay that the screen offers. Gold is also offered if there would be none otherwise. A <see cref="LoseLevelLimitScreen"/>
/// ignores this.
/// </param>
/// <param name="ConditionType">The condition by which the level was lost.</param>
/// <param name="ExtraValue">The moves, seconds or stars that a revive adds.</param>
public abstract record LoseLevelData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
{
    /// <summary>The moves, seconds or stars that a bought offer adds; 0 for as many as a revive for gold.</summary>
    public int OfferExtraValue { get; set; }

    public int GetReviveValue(LoseScreenActionType interaction) => interaction switch
    {
        LoseScreenActionType.BuyOfferClicked when OfferExtraValue > 0 => OfferExtraValue,
        LoseScreenActionType.WatchAdsClicked => ExtraValue.AdsValue,
        _ => ExtraValue.GoldValue,
    };
}

/// <summary>The data for a level that ran out of moves.</summary>
public sealed record LoseLevelStepsData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <summary>The data for a level that ran out of time.</summary>
public sealed record LoseLevelTimeData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <summary>The data for a level in which all stars were lost.</summary>
public sealed record LoseLevelStarsData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <summary>The player's choice on the screen of a lost level.</summary>
public readonly record struct LoseScreenInteractionData(ILoseLevelScreen Screen, LoseLevelData Data, LoseScreenActionType Interaction)
{
    /// <param name="success">Whether the level continues.</param>
    public ReviveResult GetReviveArgs(bool success) =>
        new(success, success ? Data.GetReviveValue(Interaction) : 0, RefreshScore: Interaction == LoseScreenActionType.BuyReviveClicked);
}

/// <summary>The result of the player's choice after losing a level.</summary>
/// <param name="Success">Whether the level continues.</param>
/// <param name="ReviveValue">The number of moves, seconds or stars that are added.</param>
/// <param name="RefreshScore">Whether all stars can be won again, as after a revive for gold.</param>
public readonly record struct ReviveResult(bool Success, int ReviveValue, bool RefreshScore);
