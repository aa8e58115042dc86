using DataStorage;
using FeaturePreview.Sequence.Elements;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using LavaQuestEventUI;

namespace Gameplay.Sequence;

/// <summary>The way into a level by the home screen, if that is due: at the start of the game, and after most ends of a level.</summary>
public sealed class VornInitGameSequence : InitGameSequence
{
    public VornInitGameSequence()
    {
        var isLavaDue = GlobalServiceContainer.Get<ILavaEventUIHelper>()!.IsNeedToShowProgress();
        var hasRoadMap = Data.Configs.RoadMap.Enable;
        ILevelSequenceElement[] showLava = [new CloseLoaderElement(), new LavaProgressInHomeElement()];
        ILevelSequenceElement[] loadLevel = [new LoadLevelFromPreloadElement(), new SetupLoseConditionsElement()];
        Elements.AddRange(
        [
            new SetBlockArrowInput(true),
            new PreloadAssetsElement(),
            new ChangeGameModeElement(GameMode.Meta),
            new ClearDataSceneReferencesElement(),
            new InitMetaElement(),
            new ProfileSetDefaultElement(),
            new InitSettingsElement(),
            // News of the lava doesn't wait for the level.
            .. isLavaDue ? showLava : [],
            .. hasRoadMap ? [] : loadLevel,
            .. isLavaDue ? [] : showLava,
            new WaitSceneElement(),

            new HomeScreenElement(),
            new WinStreakHomeElement(),
            new RoadMapElement(),
            new PiggyBankElement(),
            new UnlockStageElement(),
            BannerElement.ForMenu(),
            new TellSaveErrorElement(),
            new ShowNoAdsOfferElement(isStartShow: true),
            new WaitToCloseHomeScreenElement(),
            new ClearMetaElements(),
            new ClearPiggyBankViews(),

            // The player has chosen it on the road map.
            .. hasRoadMap ? loadLevel : [],
            new ChangeGameModeElement(GameMode.Game),
            new ResetLevelTimerElement(),
            new GameplayControllerElement(),
            new UnlockBoostersElement(),
            new RateUsElement(),
            new FlyingResourcesScreenElement(),
            new StartLevelAnalyticsElement(),
            new ShowInitialMessagesElement(),
            new FeaturePreviewElement(),
            new GameReadyElement(),
            new StartTutorialElement(),
            new ShowLevel(),
            new ShowNoAdsOfferElement(isStartShow: false),
            new GameScreenElement(),
            new InitializeComboElement(),
            new ActualizeCollisionEffectsElement(),
            new SetBlockArrowInput(false),
            BannerElement.ForPlay(),
        ]);
    }
}
