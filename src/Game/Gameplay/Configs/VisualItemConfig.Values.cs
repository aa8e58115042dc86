using Engine;
using Engine.Assets;
using Engine.Interface;
using Gameplay.LevelFeature;
using Tools.Common;

namespace Gameplay.Configs;

public sealed partial class VisualItemConfig
{
    [Asset(ConfigPath.VisualItem)]
    static VisualItemConfig Make() => new()
    {
        ItemVisualData =
        [
            Booster(BoosterType.Hint, "hint"),
            Booster(BoosterType.Guidelines, "guidelines"),
            Booster(BoosterType.Hammer, "hammer"),
            Booster(BoosterType.Magnet, "magnet"),
        ],
        HammerVisualData = new()
        {
            DarkHammer = new("Boosters/DarkHammer.prefab"),
            LightHammer = new("Boosters/LightHammer.prefab"),
            NewDarkHammer = new("Boosters/NewDarkHammer.prefab"),
            BigHammerFX = new("Effects/BigHammerFX.prefab"),
            SmallHammerFX = new("Effects/SmallHammerFX.prefab"),
        },
        MagnetVisualData = new(new("Boosters/MagnetBoosterView.prefab")),
        ArrowVisualData = new()
        {
            SpriteArrowView = new("Arrows/SpriteArrowView.prefab"),
            LineRendererArrowView = new("Arrows/LineRendererArrowView.prefab"),
            HeadArrowView = new("Arrows/HeadArrowView.prefab"),
            BodyArrowView = new("Arrows/BodyArrowView.prefab"),
            CornerArrowView = new("Arrows/CornerArrowView.prefab"),
            TailArrowView = new("Arrows/TailArrowView.prefab"),
            LockedEffect = new("Effects/LockedEffect.prefab"),
            TrailEffect = new("Effects/TrailEffect.prefab"),
            TrailObject = new("Effects/TrailObject.prefab"),
        },
        LevelFeatureVisualData = new(
        [
            Feature(LevelFeatureType.Block, interactionFx: "Effects/BlockInteractionFx.prefab", destroyFx: "Effects/BlockDestroyFx.prefab"),
            Feature(LevelFeatureType.Blade, interactionFx: "Effects/BladeInteractionFx.prefab"),
            Feature(LevelFeatureType.Pipe),
        ]),
        // The further the view is zoomed out, the larger the mark of a tap has to be.
        EffectsData = new(new("Effects/TapEffect.prefab"), Curve.Line(0, 0.6f, 1, 1.6f)),
        RoadMapView = new()
        {
            LevelBlockViewTemplate = new("RoadMap/RoadMapLevelBlockView.prefab"),
            BlockerViewTemplate = new("RoadMap/RoadMapBlockerView.prefab"),
            ProgressLineTemplate = new("RoadMap/RoadMapProgressLine.prefab"),
            StageCompletedPanelTemplate = new("RoadMap/StageCompletedPanel.prefab"),
            StarEffect = new("Effects/StarEffect.prefab"),
            WinStarEffect = new("Effects/WinStarEffect.prefab"),
        },
        FeatureRendererComponent = new("FeaturePreview/FeatureRendererComponent.prefab"),
    };

    /// <summary>Returns the visuals of a booster, with the same icon for both themes, and another one for the new visual style.</summary>
    static ItemVisualData Booster(BoosterType type, string icon)
    {
        var picture = Pictures.Icon(icon);
        return new()
        {
            Type = type,
            LightSprite = picture,
            DarkSprite = picture,
            NewDarkSprite = Pictures.Icon($"new/{icon}"),
            ViewTemplate = new($"Boosters/{type}BoosterDemo.prefab"),
            Name = $"Booster.{type}.Name",
            Description = $"Booster.{type}.Description",
        };
    }

    static LevelFeatureVisualData.FeatureVisualData Feature(LevelFeatureType type, string interactionFx = "", string destroyFx = "") => new()
    {
        FeatureType = type,
        FeatureView = new($"Features/{type}FeatureView.prefab"),
        InteractionFx = new(interactionFx),
        DestroyFx = new(destroyFx),
    };
}
