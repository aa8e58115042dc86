using Gameplay.Configs;
using Gameplay.Level;

namespace UI.Components.LoseLevel;

/// <summary>How a player answers to a lost level: they give it up, or they go on and pay for that in one way or another.</summary>
public enum LoseScreenActionType { CloseScreenClicked, BuyReviveClicked, WatchAdsClicked, BuyOfferClicked }

/// <summary>What a player is told and offered who has lost a level.</summary>
/// <param name="RiruvuLeft">Arrows on the board.</param>
/// <param name="AdsPlacement">Of the advertisement that brings them back.</param>
/// <param name="RevivePrice">In gold.</param>
/// <param name="ButtonVariants">How they may pay.</param>
/// <param name="ConditionType">What has run out.</param>
/// <param name="ExtraValue">How much of it they get.</param>
public abstract record LoseLevelData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
{
    /// <summary>What they get with an offer that they have bought, if that says so.</summary>
    public int OfferExtraValue { get; set; }

    public int GetReviveValue(LoseScreenActionType interaction) => interaction switch
    {
        LoseScreenActionType.BuyOfferClicked when OfferExtraValue > 0 => OfferExtraValue,
        LoseScreenActionType.WatchAdsClicked => ExtraValue.AdsValue,
        _ => ExtraValue.GoldValue,
    };
}

/// <inheritdoc/>
public sealed record LoseLevelStepsData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <inheritdoc/>
public sealed record LoseLevelTimeData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <inheritdoc/>
public sealed record LoseLevelStarsData(
    int RiruvuLeft, string AdsPlacement, int RevivePrice, ViewVariants ButtonVariants, LoseConditionType ConditionType, ExtraValue ExtraValue)
    : LoseLevelData(RiruvuLeft, AdsPlacement, RevivePrice, ButtonVariants, ConditionType, ExtraValue);

/// <summary>The player's answer.</summary>
public readonly record struct LoseScreenInteractionData(ILoseLevelScreen Screen, LoseLevelData Data, LoseScreenActionType Interaction)
{
    /// <param name="success">Whether they go on.</param>
    public ReviveResult GetReviveArgs(bool success) =>
        new(success, success ? Data.GetReviveValue(Interaction) : 0, Interaction == LoseScreenActionType.BuyReviveClicked);
}

/// <summary>What becomes of the lost level.</summary>
/// <param name="Success">It goes on.</param>
/// <param name="ReviveValue">With so many more moves, seconds or stars.</param>
/// <param name="RefreshScore">It can be won with all stars again.</param>
public readonly record struct ReviveResult(bool Success, int ReviveValue, bool RefreshScore);
