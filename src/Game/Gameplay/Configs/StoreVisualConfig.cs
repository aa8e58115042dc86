using Engine;
using Engine.Assets;
using Engine.Interface;
using Kesh.Configs;
using Kesh.Store.Ui;

namespace Gameplay.Configs;

/// <summary>The templates, icons and animations of the store. Ids are case-insensitive.</summary>
[GameConfig(ConfigName = "StoreVisualConfig", Group = "store")]
public sealed partial class StoreVisualConfig
{
    public required Data Preset { get; init; }

    public StoreAnimationSettings AnimationSettings => Preset.AnimationSettings;

    public bool HasBlockTemplate(string blockId) => Preset.Blocks.Any(link => IsSame(link.Id, blockId));

    /// <summary>Returns whether there is a card with this id. The game itself doesn't use this.</summary>
    public bool HasCardTemplate(string visualId) => FindCard(visualId) != null;

    public TemplateLinkCard? FindCard(string visualId) => Array.Find(Preset.Cards, link => IsSame(link.Id, visualId));

    public bool HasIcon(string productId) => Preset.Icons.Any(link => IsSame(link.Id, productId));

    /// <summary>
    /// Creates the block with this id, which the caller owns. For an unknown id it logs an error and takes the first template.
    /// </summary>
    public StoreBlockController GetBlockTemplate(string blockId) => Make<StoreBlockController>(Preset.Blocks, blockId, "block");

    /// <summary>
    /// Creates the card with this id, which the caller owns. For an unknown id it logs an error and takes the first template.
    /// </summary>
    public StoreCardController GetCardTemplate(string visualId) => Make<StoreCardController>(Preset.Cards, visualId, "card");

    /// <summary>Returns the icon of a product, or the first icon if it has none. Boosters have that of the current visual style.</summary>
    public Picture GetIcon(string productId)
    {
        var icon = (Array.Find(Preset.Icons, link => IsSame(link.Id, productId)) ?? Preset.Icons[0]).Sprite;
        return Array.Find(DataStorage.Data.Configs.Visual.ItemVisualData, booster => booster.DarkSprite == icon)?.Sprite ?? icon;
    }

    static T Make<T>(TemplateLink[] links, string id, string kind) where T : class
    {
        var link = Array.Find(links, link => IsSame(link.Id, id));
        if (link == null)
            Log.Error($"No {kind} {id} in store visual config. Returning default");
        return App.Current.Catalogue.Build((link ?? links[0]).TemplateReference.Key).Get<T>()!;
    }

    static bool IsSame(string id, string other) => string.Equals(id, other, StringComparison.InvariantCultureIgnoreCase);

    public sealed record Data
    {
        public required TemplateLinkBlock[] Blocks { get; init; }
        public required TemplateLinkCard[] Cards { get; init; }
        public required SpriteLink[] Icons { get; init; }
        public StoreAnimationSettings AnimationSettings { get; init; } = new();
    }

    public abstract record TemplateLink(string Id, AssetReference TemplateReference);

    public sealed record TemplateLinkBlock(string Id, AssetReference TemplateReference) : TemplateLink(Id, TemplateReference);

    /// <param name="ShowsOneReward">Whether the card shows only the first reward of its product.</param>
    /// <param name="IsFree">Whether the card has no price.</param>
    public sealed record TemplateLinkCard(string Id, AssetReference TemplateReference, bool ShowsOneReward = false, bool IsFree = false)
        : TemplateLink(Id, TemplateReference);

    public sealed record SpriteLink(string Id, Picture Sprite);

    /// <summary>The animations of the store's cards and blocks. Durations are in seconds.</summary>
    public sealed record StoreAnimationSettings
    {
        public float CardClickDuration { get; init; } = 0.4f;

        /// <summary>The largest scale of a card while it jumps after a purchase.</summary>
        public float CardClickScale { get; init; } = 1.1f;

        public float CardHideDuration { get; init; } = 0.5f;
        public float BlockShrinkDuration { get; init; } = 0.5f;
    }
}
