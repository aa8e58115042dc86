using System.Reflection;
using Engine;
using Gameplay.LevelFeature;
using Infrastructure.Purchase;
using Kesh.Store.Ui;
using LavaQuestEvent;
using PelkoKitWrapper;
using Services.AssetLoader;
using Tools.Common;
using Ui.Store;
using Data = DataStorage.Data;

namespace Tools.Content;

/// <summary>All names that content can refer to, grouped by kind. Each group is created when it is first used.</summary>
sealed class KnownNames
{
    readonly Dictionary<string, Lazy<HashSet<string>>> _names = new()
    {
        ["group"] = new(() => ["", .. LevelGroups.ReadAddresses().Keys]),
        ["level"] = new(() =>
        [
            .. App.Current.Content.List("levels", ".json").Select(file => Path.GetFileNameWithoutExtension(file)),
            .. LevelGroups.ReadAddresses().Keys.SelectMany(LevelGroups.LevelsOf),
        ]),
        ["product"] = new(() => [.. Data.Configs.Purchase.Purchases.Products.Select(product => product.ProductId)]),
        ["product with the reward PiggyBank"] =
            new(() => [.. Data.Configs.Purchase.Purchases.Products.Where(product => product.HasReward(RewardType.PiggyBank)).Select(product => product.ProductId)]),
        ["store item"] = new(() => [.. Data.Configs.StoreItemsConfig.AllSellableItems.Select(item => item.ItemId)]),
        ["store block"] = new(() => [.. Data.Configs.StoreVisual.Preset.Blocks.Select(block => block.Id)]),
        ["store card"] = new(() => [.. Data.Configs.StoreVisual.Preset.Cards.Select(card => card.Id)]),
        ["store badge"] = new(() => new(StoreCardController.BadgeNames, StringComparer.InvariantCultureIgnoreCase)),
        ["avatar"] = new(() => [.. Data.Configs.Profile.AvatarSpriteStorage.GetAllAvatarIds(), .. Data.Configs.Profile.AvatarSpriteStorage.AvatarFrameItems.Select(frame => frame.ID)]),
        ["bird"] = new(() => [.. Data.Configs.Profile.AvatarIconOptionDatas.Select(bird => bird.ID)]),
        ["frame"] = new(() => [.. Data.Configs.Profile.AvatarFrameOptionDatas.Select(frame => frame.ID)]),
        ["badge"] = new(() => [.. Data.Configs.Profile.BadgeOptionData.Select(badge => badge.ID)]),
        ["tutorial"] = new(() => [.. Data.Configs.Tutorial.Tutorials.Select(tutorial => tutorial.Id)]),
        ["event"] = new(() => [.. Data.Configs.LavaEventConfig.Data.Events.Keys]),
        ["event type"] = new(() => [LavaEventServiceInstaller.EVENT_TYPE_KEY]),
        ["feature"] = new(() => [.. Enum.GetNames<LevelFeatureType>()]),
        ["reward"] = new(() => [.. Enum.GetNames<RewardType>()]),
        ["placement"] = new(Placements),
    };

    public bool Has(string kind, string name) => kind switch
    {
        "text" => PelkoKit.hasLocalizedMessage(name),
        _ => _names[kind].Value.Contains(name),
    };

    static HashSet<string> Placements()
    {
        var constants = ((Type[])[typeof(Placement), typeof(Placement.Ads)]).SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public));
        return
        [
            .. constants.Where(constant => constant.IsLiteral).Select(constant => (string)constant.GetRawConstantValue()!),
            .. Placement.Ads.GetBoosterRewardeds.Values,
        ];
    }
}
