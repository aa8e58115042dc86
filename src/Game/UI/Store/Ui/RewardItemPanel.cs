using System.Globalization;
using DataStorage;
using Engine.Interface;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using Look;
using Services;
using Ui.Store;

namespace UI.Store.Ui;

/// <summary>One of the rewards in a pack: the pack's picture, and how much of the reward there is. It may do without either.</summary>
public class RewardItemPanel : UiComponent
{
    static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = " ", NumberDecimalDigits = 0 };

    readonly Label? _countText;

    public RewardItemPanel(Image? icon, Label? countText)
    {
        (Icon, _countText) = (icon, countText);
        if (icon != null)
            Add(icon);
        if (countText != null)
            Add(countText);
    }

    private protected Image? Icon { get; }

    /// <param name="rewardAmountDivider">So many make one, as seconds do in a minute.</param>
    /// <param name="formatReward">What stands around the number, which is "{0}".</param>
    public virtual void Init(ProductRewardData reward, string productId, float rewardAmountDivider = 1, string? formatReward = null)
    {
        var count = (reward.Amount / MathF.Max(rewardAmountDivider, 1)).ToString("N", Spaced);
        _countText?.Text = string.IsNullOrEmpty(formatReward) ? count : string.Format(CultureInfo.InvariantCulture, formatReward, count);
        Icon?.Picture = ServiceLocator.PurchaseService.VisualConfig.GetIcon(productId);
    }
}

/// <summary>One with the reward's own picture.</summary>
public sealed class BoosterItemPanel(Image icon, Label countText) : RewardItemPanel(icon, countText)
{
    const float LineHeight = 40;

    /// <summary>For a line of text.</summary>
    public static BoosterItemPanel InLine() => new(new Icon { Place = Place.Centre(LineHeight, LineHeight) }, new Caption())
    {
        Place = Place.Centre(0, LineHeight),
        With = [new Row { Spacing = 12 }, new ContentFitter { FitsWidth = true, FitsHeight = false }],
    };

    public override void Init(ProductRewardData reward, string productId, float rewardAmountDivider = 1, string? formatReward = null)
    {
        base.Init(reward, productId, rewardAmountDivider, formatReward);
        Icon!.Picture = PictureOf(reward.RewardType.GetRewardType()) ?? Icon.Picture;
    }

    static Picture? PictureOf(RewardType type) => type switch
    {
        RewardType.Coins => Pictures.Icon("coin"),
        RewardType.Hearts => Pictures.Icon("heart"),
        RewardType.InfinityHearts => Pictures.Icon("heart-infinite"),
        RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack => Pictures.Icon("infinite-moves"),
        _ => type.ToBoosterType() is { } booster ? Data.Configs.Visual.GetItemVisualData(booster)!.Sprite : null,
    };
}
