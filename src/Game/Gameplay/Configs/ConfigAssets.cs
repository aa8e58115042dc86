using System.Numerics;
using DynamicDebugMenu;
using Engine.Assets;
using Engine.Interface;
using Infrastructure.Serialization;
using Kesh.Configs;
using LavaQuestEvent;
using PelkoBanner;
using PelkoCombo;
using PelkoEventScheduler;
using PelkoPiggyBank;
using PelkoWinStreak.Data;
using Tools.Common;

namespace Gameplay.Configs;

/// <summary>
/// Creates the configurations for the asset catalogue. Most are empty, as their values come from content/config; only references
/// to templates and pictures are set here. The larger ones have files of their own.
/// </summary>
static class ConfigAssets
{
    [Asset(ConfigPath.Core)] static CoreConfig Core() => new();
    [Asset(ConfigPath.Start)] static StartConfig Start() => new();
    [Asset(ConfigPath.InputConfig)] static InputConfig Input() => new();
    [Asset(ConfigPath.Camera)] static CameraConfig Camera() => new();
    [Asset(ConfigPath.LevelFeaturesConfig)] static LevelFeaturesConfig LevelFeatures() => new();
    [Asset(ConfigPath.Boosters)] static BoostersConfig Boosters() => new();
    [Asset(ConfigPath.Levels)] static LevelsConfig Levels() => new();
    [Asset(ConfigPath.GoldPoolLevels)] static GoldenPoolLevelsConfig GoldenPoolLevels() => new();
    [Asset(ConfigPath.LevelsFlipConfig)] static LevelsFlipConfig LevelsFlip() => new();
    [Asset(ConfigPath.RoadMapConfig)] static RoadMapConfig RoadMap() => new();
    [Asset(ConfigPath.AssetPreloadConfig)] static AssetPreloadConfig AssetPreload() => new();
    [Asset(ConfigPath.Heart)] static HeartConfig Heart() => new();
    [Asset(ConfigPath.LevelReviveConfig)] static LevelReviveConfig LevelRevive() => new();
    [Asset(ConfigPath.AdditionalReviveConfig)] static AdditionalReviveConfig AdditionalRevive() => new();
    [Asset(ConfigPath.Rewarded)] static RewardedConfig Rewarded() => new();
    [Asset(ConfigPath.Offers)] static OffersConfig Offers() => new();
    [Asset(ConfigPath.NoAdsOfferConfig)] static NoAdsOfferConfig NoAdsOffer() => new();
    [Asset(ConfigPath.FirstAdsWarningConfig)] static FirstAdsWarningConfig FirstAdsWarning() => new();
    [Asset(ConfigPath.RateUs)] static RateUsConfig RateUs() => new();
    [Asset(ConfigPath.FeaturePreviewConfig)] static FeaturePreviewConfig FeaturePreview() => new();
    [Asset(ConfigPath.CohortizationConfig)] static CohortizationConfig Cohortization() => new();
    [Asset(ConfigPath.Purchase)] static PurchasesConfig Purchases() => new();
    [Asset(ConfigPath.StoreConfig)] static StoreConfig Store() => new();
    [Asset(ConfigPath.StoreItemsConfig)] static StoreItemsConfig StoreItems() => new();
    [Asset(ConfigPath.PiggyBankConfig)] static PiggyBankConfig PiggyBank() => new();
    [Asset(ConfigPath.WinStreakConfig)] static WinStreakConfig WinStreak() => new();
    [Asset(ConfigPath.EventSchedule)] static EventScheduleConfig EventSchedule() => new();
    [Asset(ConfigPath.LavaEvent)] static LavaEventConfig LavaEvent() => new();
    [Asset(ConfigPath.Serialization)] static SerializationConfig Serialization() => new();
    [Asset(ConfigPath.DebugItems)] static DebugItemsConfig DebugItems() => new();

    [Asset(ConfigPath.DifficultyViewConfig)]
    static DifficultyViewConfig DifficultyView() => new()
    {
        Parameters =
        [
            new(EDifficultyType.Default, new(ShowDifficultyLabel: false)),
            new(EDifficultyType.Hard, new(ShowDifficultyLabel: true)),
            new(EDifficultyType.SuperHard, new(ShowDifficultyLabel: true)),
        ],
    };

    [Asset(ConfigPath.Tutorial)]
    static TutorialConfig Tutorial() => new()
    {
        Tutorials =
        [
            new(Tutors.Tap, FinishAfterShowing: false, new("Tutorials/TapTutorial.prefab")),
            new("counters_tutorial", FinishAfterShowing: false, new("Tutorials/CountersTutorial.prefab")),
            new(Tutors.Pinch, FinishAfterShowing: false, new("Tutorials/PinchTutorial.prefab")),
            new("hint_tutorial", FinishAfterShowing: false, new("Tutorials/HintTutorial.prefab")),
            new("magnet_tutorial", FinishAfterShowing: false, new("Tutorials/MagnetTutorial.prefab")),
            new("hammer_tutorial", FinishAfterShowing: false, new("Tutorials/HammerTutorial.prefab")),
            new("guidelines_tutorial", FinishAfterShowing: false, new("Tutorials/GuidelinesTutorial.prefab")),
        ],
    };

    [Asset(ConfigPath.ProfileConfig)]
    static ProfileConfig Profile() => new()
    {
        AvatarSpriteStorage = new()
        {
            AvatarIconItems = Icons("avatars",
                "kingfisher", "robin", "mallard", "goldfinch", "blue-tit", "greenfinch", "magpie", "bullfinch", "jay", "swallow",
                "owl", "woodpecker", "swan", "puffin", "hoopoe", "heron", "pelican", "flamingo", "crane", "barn-owl"),
            FallbackAvatar = Pictures.Icon("avatars/robin"),
            AvatarFrameItems =
            [
                new("none", new DrawnPicture(Vector2.One, static (_, _) => { })),
                .. Icons("frames", "twine", "ripple", "reeds", "laurel", "blossom", "fletcher", "gilded", "ember"),
            ],
            BadgesIconItems =
            [
                .. Icons("badges",
                    "early-bird", "first-flight", "full-quiver", "night-owl", "bright-star",
                    "swift-wing", "golden-quill", "stone-hopper", "still-water", "ember-walker").Select(Badge),
            ],
            AchievementsIconItems =
            [
                new("escaped", Pictures.Icon("feather")),
                new("streak", Pictures.Icon("streak")),
                new("best-streak", Pictures.Icon("trophy")),
                new("levels", Pictures.Icon("crown")),
            ],
        },
    };

    [Asset(ConfigPath.BannerConfig)]
    static BannerConfig Banner() => new()
    {
        BannerCloseViewTemplate = new("Banner/BannerCloseView.prefab"),
        DebugPelkokitBannerTemplate = new("Banner/DebugPelkokitBanner.prefab"),
    };

    [Asset(ConfigPath.Combo)]
    static ComboConfig Combo() => new()
    {
        StageViews = [new("Combo/GoldComboView.prefab"), new("Combo/CoralComboView.prefab"), new("Combo/VioletComboView.prefab")],
    };

    [Asset(ConfigPath.Ui)]
    static UiTemplates Ui() => new()
    {
        CanvasAssetReference = new("UI/Canvas.prefab"),
        // The interface uses the scene's camera.
        CameraAssetReference = new(""),
        DebugUITemplates = [new("Debug/MenuButton.prefab")],
    };

    static AvatarSpriteItem[] Icons(string folder, params string[] names) =>
        [.. names.Select(name => new AvatarSpriteItem(name, Pictures.Icon($"{folder}/{name}")))];

    /// <summary>Uses one picture for both states, as locked badges are dimmed where they are shown.</summary>
    static BadgeSpriteItem Badge(AvatarSpriteItem icon) => new(icon.ID, icon.Sprite, icon.Sprite);
}
