using DataStorage;
using FeaturePreview.Sequence.Elements;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>What comes before the first tap, whether the player is at home or has just left a level.</summary>
static class WayIntoLevel
{
    public static ILevelSequenceElement[] Load() => [new LoadLevelFromPreloadElement(), new SetupLoseConditionsElement()];

    /// <summary>Once the level is loaded.</summary>
    public static ILevelSequenceElement[] Enter(bool isFromHome)
    {
        ILevelSequenceElement[] flight = isFromHome ? [new FlyingResourcesScreenElement()] : [];
        return
        [
            new ChangeGameModeElement(GameMode.Game),
            new ResetLevelTimerElement(),
            new GameplayControllerElement(),
            new UnlockBoostersElement(),
            new RateUsElement(),
            .. flight,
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
