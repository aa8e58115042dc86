using DataStorage;
using FeaturePreview.Sequence.Elements;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Creates the elements that lead into a level, from the home screen or directly from another level.</summary>
static class WayIntoLevel
{
    public static ILevelSequenceElement[] Load() => [new LoadLevelFromPreloadElement(), new SetupLoseConditionsElement()];

    /// <summary>Returns the elements that follow once the level is loaded.</summary>
    public static ILevelSequenceElement[] Enter(bool isFromHome)
    {
        ILevelSequenceElement[] flyingRewards = isFromHome ? [new FlyingResourcesScreenElement()] : [];
        return
        [
            new ChangeGameModeElement(GameMode.Game),
            new ResetLevelTimerElement(),
            new GameplayControllerElement(),
            new UnlockBoostersElement(),
            new RateUsElement(),
            .. flyingRewards,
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
        ];
    }
}
