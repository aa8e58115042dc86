using Engine;
using Engine.Assets;
using Engine.Interface;
using FeaturePreview;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Configs;
using Kesh.Services;
using UI.RoadMap;

namespace Gameplay.Configs;

/// <summary>The templates and pictures of boosters, arrows, features and the road map.</summary>
public sealed partial class VisualItemConfig
{
    public required ItemVisualData[] ItemVisualData { get; init; }
    public required HammerVisualData HammerVisualData { get; init; }
    public required MagnetVisualData MagnetVisualData { get; init; }
    public required ArrowVisualData ArrowVisualData { get; init; }
    public required LevelFeatureVisualData LevelFeatureVisualData { get; init; }
    public required EffectsData EffectsData { get; init; }
    public required RoadMapView RoadMapView { get; init; }

    /// <summary>The template of the component that plays a feature's preview.</summary>
    public required AssetReference<FeatureRendererComponent> FeatureRendererComponent { get; init; }

    public ItemVisualData? GetItemVisualData(BoosterType type) => Array.Find(ItemVisualData, item => item.Type == type);

    public LevelFeatureVisualData.FeatureVisualData? GetLevelFeatureVisualData(LevelFeatureType type) =>
        Array.Find(LevelFeatureVisualData.LevelFeatureVisuals, feature => feature.FeatureType == type);
}

/// <summary>The icons, texts and demonstration of a booster.</summary>
public sealed record ItemVisualData
{
    public required BoosterType Type { get; init; }
    public required Picture LightSprite { get; init; }
    public required Picture DarkSprite { get; init; }

    /// <summary>The icon of the new visual style, for both themes.</summary>
    public required Picture NewDarkSprite { get; init; }

    public required AssetReference ViewTemplate { get; init; }

    /// <summary>The icon for the current theme and visual style.</summary>
    public Picture Sprite => DataStorage.Data.Configs.Boosters.UseNewVisual ? NewDarkSprite : SaveUtility.DarkTheme ? DarkSprite : LightSprite;

    /// <summary>The text key of the booster's name.</summary>
    [TextKey] public required string Name { get; init; }

    /// <summary>The text key of the booster's description.</summary>
    [TextKey] public required string Description { get; init; }
}

public sealed record HammerVisualData
{
    /// <summary>The template for the current theme and visual style.</summary>
    public AssetReference Hammer => DataStorage.Data.Configs.Boosters.UseNewVisual ? NewDarkHammer : SaveUtility.DarkTheme ? DarkHammer : LightHammer;

    public required AssetReference DarkHammer { get; init; }
    public required AssetReference LightHammer { get; init; }

    /// <summary>The template of the new visual style, for both themes.</summary>
    public required AssetReference NewDarkHammer { get; init; }

    public required AssetReferencePoolItem BigHammerFX { get; init; }
    public required AssetReferencePoolItem SmallHammerFX { get; init; }
}

public sealed record MagnetVisualData(AssetReference ViewTemplate);

public sealed record ArrowVisualData
{
    public required AssetReferencePoolItem SpriteArrowView { get; init; }
    public required AssetReferencePoolItem LineRendererArrowView { get; init; }
    public required AssetReferencePoolItem HeadArrowView { get; init; }
    public required AssetReferencePoolItem BodyArrowView { get; init; }
    public required AssetReferencePoolItem CornerArrowView { get; init; }
    public required AssetReferencePoolItem TailArrowView { get; init; }
    public required AssetReferencePoolItem LockedEffect { get; init; }
    public required AssetReferencePoolItem TrailEffect { get; init; }
    public required AssetReferencePoolItem TrailObject { get; init; }

    // Templates for tools that edit levels. The game's own level editor needs none.
    public AssetReference SpriteArrowViewObject { get; init; } = new("");
    public AssetReference EditorArrowViewObject { get; init; } = new("");
    public AssetReferencePoolItem EditorArrowView { get; init; } = new("");
}

public sealed record LevelFeatureVisualData(LevelFeatureVisualData.FeatureVisualData[] LevelFeatureVisuals)
{
    public sealed record FeatureVisualData
    {
        public required LevelFeatureType FeatureType { get; init; }
        public required AssetReferencePoolItem FeatureView { get; init; }

        /// <summary>The effect when a block counts down or a blade starts to cut an arrow.</summary>
        public required AssetReferencePoolItem InteractionFx { get; init; }

        /// <summary>The effect when the feature vanishes.</summary>
        public required AssetReferencePoolItem DestroyFx { get; init; }

        /// <summary>The template for tools that edit levels. The game's own level editor needs none.</summary>
        public AssetReference EditorFeatureView { get; init; } = new("");
    }
}

/// <param name="Tap">The effect that marks a tap on the board.</param>
/// <param name="ZoomCurve">Maps the zoom, from 0 for the nearest view to 1 for the widest, to the scale of that effect.</param>
public sealed record EffectsData(AssetReferencePoolItem Tap, Curve ZoomCurve);

public sealed record RoadMapView
{
    public required AssetReference<RoadMapLevelBlockView> LevelBlockViewTemplate { get; init; }
    public required AssetReference<RoadMapBlockerView> BlockerViewTemplate { get; init; }
    public required AssetReference<RoadMapProgressLine> ProgressLineTemplate { get; init; }
    public required AssetReference<StageCompletedPanel> StageCompletedPanelTemplate { get; init; }
    public required AssetReferencePoolItem StarEffect { get; init; }
    public required AssetReferencePoolItem WinStarEffect { get; init; }
}
