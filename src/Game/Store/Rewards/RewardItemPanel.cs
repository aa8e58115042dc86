using DataStorage;
using Engine;
using Engine.Interface;
using Infrastructure.Purchase;
using Kesh.Extensions;
using Kesh.Store.Purchases;
using Look;
using Services;
using Ui.Store;

namespace UI.Store.Ui;

/// <summary>Shows one of the rewards in a pack: the pack's picture and the reward's amount, both optional.</summary>
public class RewardItemPanel : UiComponent
{
    public RewardItemPanel(Image? icon, Label? countText)
    {
        (Icon, CountText) = (icon, countText);
        if (icon != null)
            Add(icon);
        if (countText != null)
            Add(countText);
    }

    private protected Image? Icon { get; }
    private protected Label? CountText { get; }

    /// <param name="rewardAmountDivider">The number of the reward's units in one displayed unit, such as 60 to show seconds as
    /// minutes.</param>
    /// <param name="formatReward">A format string for the number, such as "+{0}"; null for the number alone, or for a time like "30m".</param>
    public virtual void Init(ProductRewardData reward, string productId, float rewardAmountDivider = 1, string? formatReward = null)
    {
        var count = Maths.Round(reward.Amount / MathF.Max(rewardAmountDivider, 1)).Grouped();
        CountText?.Text = !string.IsNullOrEmpty(formatReward) ? string.Format(formatReward, count)
            : TimeIn(reward) is { } time ? ServiceLocator.Localization.GetLocalizedTimeInterval(time)
            : count;
        Icon?.Picture = ServiceLocator.PurchaseService.VisualConfig.GetIcon(productId);
    }

    /// <summary>Returns how long a reward lasts; null if it doesn't end.</summary>
    static TimeSpan? TimeIn(ProductRewardData reward) => reward.RewardType.GetRewardType() switch
    {
        RewardType.InfinityHearts => TimeSpan.FromMinutes(reward.Amount),
        RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack => TimeSpan.FromSeconds(reward.Amount),
        _ => null,
    };
}

/// <summary>A reward panel with the picture of the reward instead of the pack's.</summary>
public sealed class BoosterItemPanel(Image icon, Label countText) : RewardItemPanel(icon, countText)
{
    const float LineHeight = 40, SpacingShare = 0.2f;

    /// <summary>Creates a panel that fits into a line of text.</summary>
    public static BoosterItemPanel InLine(ProductRewardData reward, string productId) => InLine(reward, productId, LineHeight, new Caption());

    /// <inheritdoc cref="InLine(ProductRewardData, string)"/>
    public static BoosterItemPanel InLine(ProductRewardData reward, string productId, float size, Label countText)
    {
        var panel = new BoosterItemPanel(new Icon { Place = Place.Centre(size, size) }, countText)
        {
            Place = Place.Centre(0, size),
            With = [new Row { Spacing = SpacingShare * size }, new ContentFitter { FitsWidth = true, FitsHeight = false }],
        };
        panel.Init(reward, productId);
        return panel;
    }

    public override void Init(ProductRewardData reward, string productId, float rewardAmountDivider = 1, string? formatReward = null)
    {
        base.Init(reward, productId, rewardAmountDivider, formatReward);
        var type = reward.RewardType.GetRewardType();
        Icon!.Picture = PictureOf(type, reward.Id ?? "") ?? Icon.Picture;
        // Avatars are round.
        if (type == RewardType.ProfileAvatar)
            Icon.Object.Add(new Mask { CornerRadius = Icon.Rect.Height / 2 });
        // These have no amount.
        if (type is RewardType.NoAds or RewardType.PiggyBank or RewardType.ProfileAvatar or RewardType.ProfileFrame or RewardType.ProfileBadge)
            CountText!.Active = false;
    }

    static Picture? PictureOf(RewardType type, string id) => type switch
    {
        RewardType.Coins => Pictures.Icon("coin"),
        RewardType.Hearts => Pictures.Icon("heart"),
        RewardType.InfinityHearts => Pictures.Icon("heart-infinite"),
        RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack => Pictures.Icon("infinite-moves"),
        RewardType.ProfileAvatar => Data.Configs.Profile.AvatarSpriteStorage.GetIconSprite(id),
        RewardType.BoosterHint or RewardType.BoosterGuidelines or RewardType.BoosterHammer or RewardType.BoosterMagnet =>
            Data.Configs.Visual.GetItemVisualData(type.ToBoosterType()!.Value)!.Sprite,
        RewardType.NoAds => Pictures.Icon("no-ads"),
        RewardType.PiggyBank => Pictures.Icon("piggy-bank"),
        RewardType.LevelValue => Pictures.Icon("moves"),
        RewardType.ProfileFrame => Data.Configs.Profile.AvatarSpriteStorage.GetFrameSprite(id),
        RewardType.ProfileBadge => Data.Configs.Profile.AvatarSpriteStorage.GetBadgeUnlockedSprite(id),
    };
}
