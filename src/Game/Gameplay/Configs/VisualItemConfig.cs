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

    /// <summary>What plays the preview of a feature.</summary>
    public required AssetReference<FeatureRendererComponent> FeatureRendererComponent { get; init; }

    public ItemVisualData? GetItemVisualData(BoosterType type) => Array.Find(ItemVisualData, item => item.Type == type);

    public LevelFeatureVisualData.FeatureVisualData? GetLevelFeatureVisualData(LevelFeatureType type) =>
        Array.Find(LevelFeatureVisualData.LevelFeatureVisuals, feature => feature.FeatureType == type);
}

/// <summary>How a booster looks, what it is called, and the template that shows what it does.</summary>
public sealed record ItemVisualData
{
    public required BoosterType Type { get; init; }
    public required Picture LightSprite { get; init; }
    public required Picture DarkSprite { get; init; }
    public required Picture NewDarkSprite { get; init; }
    public required AssetReference ViewTemplate { get; init; }

    /// <summary>The icon of the chosen look and theme.</summary>
    public Picture Sprite => DataStorage.Data.Configs.Boosters.UseNewVisual ? NewDarkSprite : SaveUtility.DarkTheme ? DarkSprite : LightSprite;

    /// <summary>The key of its name.</summary>
    [TextKey] public required string Name { get; init; }

    /// <summary>The key of what it does.</summary>
    [TextKey] public required string Description { get; init; }
}

public sealed record HammerVisualData
{
    /// <summary>The one of the chosen look and theme.</summary>
    public AssetReference Hammer => DataStorage.Data.Configs.Boosters.UseNewVisual ? NewDarkHammer : SaveUtility.DarkTheme ? DarkHammer : LightHammer;

    public required AssetReference DarkHammer { get; init; }
    public required AssetReference LightHammer { get; init; }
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

    // For a level editor, which may do without.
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

        /// <summary>Where an arrow touches it.</summary>
        public required AssetReferencePoolItem InteractionFx { get; init; }

        /// <summary>When it vanishes.</summary>
        public required AssetReferencePoolItem DestroyFx { get; init; }

        /// <summary>For a level editor, which may do without.</summary>
        public AssetReference EditorFeatureView { get; init; } = new("");
    }
}

/// <param name="Tap">What a tap leaves on the board.</param>
/// <param name="ZoomCurve">Its scale, from the nearest view to the widest.</param>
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
