using Engine.Assets;
using Engine.Interface;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>How the store's blocks and cards look. Ids may be written in any case.</summary>
[GameConfig(ConfigName = "StoreVisualConfig", Group = "store")]
public sealed partial class StoreVisualConfig
{
    public required Data Preset { get; init; }

    public StoreAnimationSettings AnimationSettings => Preset.AnimationSettings;

    public bool HasBlockTemplate(string blockId) => Preset.Blocks.Any(link => IsSame(link.Id, blockId));

    public bool HasCardTemplate(string visualId) => Preset.Cards.Any(link => IsSame(link.Id, visualId));

    /// <summary>The picture of a product; the first one when it has none of its own.</summary>
    public Picture GetIcon(string productId) => (Array.Find(Preset.Icons, link => IsSame(link.Id, productId)) ?? Preset.Icons[0]).Sprite;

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

    public sealed record TemplateLinkCard(string Id, AssetReference TemplateReference) : TemplateLink(Id, TemplateReference);

    public sealed record SpriteLink(string Id, Picture Sprite);

    /// <summary>Durations are seconds.</summary>
    public sealed record StoreAnimationSettings
    {
        public float CardClickDuration { get; init; } = 0.4f;

        /// <summary>How large a bought card jumps.</summary>
        public float CardClickScale { get; init; } = 1.1f;

        public float CardHideDuration { get; init; } = 0.5f;
        public float BlockShrinkDuration { get; init; } = 0.5f;
    }
}
